/** What a conversation's data file holds. Downloaded chapters bring their own. */
export interface ConversationFile {
  /** That of the action which names the file. */
  id: number;
  /** Everybody who takes part. */
  characters: { id: ConversationCharacterId; name: string }[];
  conversations: ConversationStep[];
}

/** Where everybody stands while the lines are said. */
interface ConversationStep {
  characters: { id: ConversationCharacterId; position: ConversationPosition; animation: ConversationAnimation }[];
  text: ConversationLine[];
}

export interface ConversationLine {
  /** Who says it. */
  character: ConversationCharacterId;
  text: string;
  /** By language code, such as "pt-br" or "pt". */
  translations?: Partial<Record<string, string>>;
}

export const TriggerName = { CHAPTER_START: 'CHAPTER_START', CHAPTER_END: 'CHAPTER_END' } as const;
export type TriggerName = keyof typeof TriggerName;

export const ConversationCharacterId = {
  DAISY: 1,
  JASMINE: 2,
  ROSE: 3,
  VIOLET: 4,
  FLORIAN: 5,
  DR_HARGOVE: 6,
  MRS_WALLACE: 7,
  MS_BROWN: 8,
} as const;
export type ConversationCharacterId = (typeof ConversationCharacterId)[keyof typeof ConversationCharacterId];

/** As players read them. */
export const characterNames: Record<ConversationCharacterId, string> = {
  1: 'Daisy',
  2: 'Jasmine',
  3: 'Rose',
  4: 'Violet',
  5: 'Florian',
  6: 'Dr. Hargrove',
  7: 'Mrs. Wallace',
  8: 'Ms. Brown',
};

export const ConversationAnimation = { DEFAULT: 0, SAD: 1 } as const;
export type ConversationAnimation = (typeof ConversationAnimation)[keyof typeof ConversationAnimation];

export const ConversationPosition = { LEFT: 'Left', RIGHT: 'Right', CENTER: 'Center' } as const;
export type ConversationPosition = (typeof ConversationPosition)[keyof typeof ConversationPosition];
