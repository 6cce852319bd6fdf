import type { Game } from '../Game';
import { ExplanationPopup } from '../ui/popups/ExplanationPopup';
import { untilGone } from '../ui/popups/popupEnds';
import type { HiddenObjectScene } from './HiddenObjectScene';

/** The picture and words with which a way to play introduces itself, once. */
export interface Introduction {
  texture: string;
  text: string;
  y?: number;
  textY?: number;
  wasShown(): boolean;
  remember(): void;
  /** What follows when the player has read it. */
  whenRead?(): void;
}

type Mode = 'oneItem' | 'silhouette' | 'spotTheDifference' | 'blackAndWhite';

/** Each mode tells its rule once per player. */
export function introduceMode(game: Game, mode: Mode, texture: string, y?: number): Introduction {
  const { modes } = game.playerData.getGlobal().dailyChallenge;
  const flag = `${mode}Intro` as const;
  return {
    texture,
    text: game.localization.levelScene.introductions[mode],
    y,
    wasShown: () => modes[flag],
    remember: () => {
      modes[flag] = true;
    },
  };
}

export function introduceDailyChallenge(game: Game): Introduction {
  const global = game.playerData.getGlobal();
  return {
    texture: 'explanationDailyChallenge',
    text: game.localization.levelScene.introductions.dailyChallenge,
    y: 74,
    textY: -115,
    wasShown: () => global.dailyChallengeIntroPopUp,
    remember: () => {
      global.dailyChallengeIntroPopUp = true;
    },
  };
}

export function showIntroduction({ gui, game }: HiddenObjectScene, introduction: Introduction) {
  const popup = new ExplanationPopup({
    scene: gui,
    explanationTexture: introduction.texture,
    messageText: introduction.text,
    explanationImageY: introduction.y ?? 25,
    messageTextY: introduction.textY,
  });
  void untilGone(popup).then(() => introduction.whenRead?.());
  introduction.remember();
  game.playerData.save();
}
