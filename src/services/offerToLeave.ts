import { BaseScene } from '../core/BaseScene';
import { SceneKey } from '../core/SceneKey';
import { settings } from '../core/settings';
import { exitApp } from '../device/phone';
import { unlessGone } from '../engine/unlessGone';
import type { Game } from '../Game';
import type { GuiScene } from '../hud/GuiScene';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { isConfirmed } from '../ui/popups/popupEnds';

const KEY = SceneKey.LEAVE_QUESTION;
const { Character, CharacterExpression, PanelSize } = PopUpConfirm;

/** The phone's back button: asks whether to leave. Who leaves for the first time is asked for feedback instead. */
export async function offerToLeave(game: Game) {
  if (!game.canLeaveGame || game.walkthroughManager.runningWalkthrough) return; // its arrow would point at nothing
  const scene = openStage(game);
  const gui = game.scene.getScene(SceneKey.GUI) as GuiScene | null;
  void gui?.hideAllElements();

  const isLeaving = await ask({
    scene,
    messageText: game.localization.system.confirmLeave,
    characterKey: Character.JASMINE,
    characterExpression: CharacterExpression.SAD,
  });
  if (isLeaving) await unlessGone(scene, askForFeedback(game, scene));
  game.scene.remove(KEY);
  void gui?.showAllElements();
}

/** A scene of its own above all others, for the questions. */
function openStage(game: Game) {
  game.scene.remove(KEY);
  const scene = new BaseScene({ game, key: KEY });
  game.scene.add(KEY, scene, true);
  game.scene.bringToTop(KEY);
  game.hold('layer', scene); // also between two questions
  return scene;
}

/** Comes back only when the player gives feedback. */
async function askForFeedback(game: Game, scene: BaseScene) {
  const { betaFeedback } = game.playerData.getGlobal();
  const { headline, message } = game.localization.system.feedbackBeforeLeave;
  const isAsked = settings.feedbackUrl !== '' && !betaFeedback.feedbackGiven;
  betaFeedback.feedbackGiven ||= isAsked;
  game.playerData.save();
  const texts = { headlineText: headline, messageText: message };
  const look = { characterKey: Character.JASMINE, panelSize: PanelSize.MEDIUM }; // the headline stays clear of the flower
  const wantsTo = isAsked && (await ask({ scene, ...texts, ...look }));
  await (wantsTo ? game.openFeedbackForm(scene) : exitApp());
}

/** Another screen that sweeps the question away decides for itself. */
const ask = (config: ConstructorParameters<typeof PopUpConfirm>[0]) => isConfirmed(new PopUpConfirm(config));
