/** What analytics calls the visits that are timed. */
export const TrackerEventNames = {
  general: { SESSION_START: 'general_session_start', SESSION_END: 'general_session_end' },
  download: { SESSION_START: 'download_session_start', SESSION_END: 'download_session_end' },
  loader: { SESSION_START: 'loader_session_start', SESSION_END: 'loader_session_end' },
  flowerpedia: { SESSION_START: 'flowerpedia_session_start', SESSION_END: 'flowerpedia_session_end' },
  level: { SESSION_START: 'level_session_start', SESSION_END: 'level_session_end' },
  garden: { SESSION_START: 'garden_session_start', SESSION_END: 'garden_session_end' },
  walkthrough: { SESSION_START: 'walkthrough_session_start', SESSION_END: 'walkthrough_session_end' },
  minigames: {
    MEMORY_START: 'memory_session_start',
    MEMORY_END: 'memory_session_end',
    MATCH3_START: 'match3_session_start',
    MATCH3_END: 'match3_session_end',
    WORDS_START: 'words_session_start',
    WORDS_END: 'words_session_end',
  },
  transition: { SESSION_START: 'transition_session_start', SESSION_END: 'transition_session_end' },
  bootTime: { SESSION_START: 'boottime_session_start', SESSION_END: 'boottime_session_end' },
} as const;
