import type { Game } from '../Game';
import { NotificationKind } from './NotificationKind';

export interface ReminderConfig {
  id: number;
  title: string;
  text: string;
  /** In milliseconds since the epoch. */
  trigger: { at: number };
}

type Key = keyof typeof NotificationKind;

const HOUR = 3_600_000;

/** All reminders as they would come if they were planned now. */
export function getNotificationConfigs({
  localization,
}: Pick<Game, 'localization'>): Partial<Record<Key, ReminderConfig>> {
  if (!localization) return {};
  const minute = Math.floor(60 * Math.random()); // so that not all phones ring at once
  const remind = (key: Key, signs: [string, string], at: number): ReminderConfig => {
    const { title, text } = localization.notifications[key];
    return { id: NotificationKind[key], title: `${title} ${signs[0]}`, text: `${signs[1]} ${text}`, trigger: { at } };
  };
  return {
    SPIN_THE_WHEEL: remind('SPIN_THE_WHEEL', ['🎡', '🏆'], inHours(25)),
    PLAY: remind('PLAY', ['🌼', '🌻'], tomorrowAt(19, minute)),
    GARDEN: remind('GARDEN', ['🌺', '💕'], tomorrowAt(12, minute)),
    PINATA: remind('PINATA', ['🦄', '🍀'], inHours(3)),
    CHALLENGE: remind('CHALLENGE', ['', '🥇'], inHours(3)),
    FLOWERPEDIA: remind('FLOWERPEDIA', ['📔', '💐'], inHours(5)),
    MINIGAME: remind('MINIGAME', ['🧩', '🎴'], inHours(3)),
  };
}

const inHours = (hours: number) => Date.now() + hours * HOUR;

function tomorrowAt(hour: number, minute: number) {
  const day = new Date();
  day.setDate(day.getDate() + 1);
  return day.setHours(hour, minute);
}
