import { beforeEach, expect, test } from 'vitest';
import { displayStage } from '../hud/displayStage';
import { FlowerpediaButton } from '../hud/FlowerpediaButton';
import type { GuiScene } from '../hud/GuiScene';
import { PlayButton } from '../hud/PlayButton';
import { DailyChallengeButton } from '../menu/DailyChallengeButton';
import { MinigameComponent } from '../minigames/MinigameComponent';
import { MenuPinata } from '../prizes/pinata/MenuPinata';
import type { Valley } from '../prizes/Valley';
import { silenceLog } from '../ui/popups/popupStage';
import { NotificationKind } from './NotificationKind';
import { NotificationManager } from './NotificationManager';

beforeEach(silenceLog);

const button = (scene: GuiScene) => ({ scene, x: 300, y: 300, texture: 'coin' });

test.each<[keyof typeof NotificationKind, string, (gui: GuiScene, isSo: boolean) => void]>([
  [
    'PLAY',
    'the big button offers a level',
    (gui, isSo) => new PlayButton({ ...button(gui), initialText: isSo ? undefined : 'GROW' }),
  ],
  [
    'CHALLENGE',
    'the gnome keeps something to play',
    (gui, isSo) => {
      Object.assign(gui.game, { dailyChallengeManager: { isLocked: () => !isSo } });
      new DailyChallengeButton(button(gui));
    },
  ],
  [
    'PINATA',
    'there are stars enough to break it',
    (gui, isSo) => {
      gui.game.playerData.getGlobal().pinataUnlockConfiguration.requiredLevel = isSo ? 1 : 30;
      new MenuPinata({ scene: gui as unknown as Valley, x: 300, y: 300 });
    },
  ],
  [
    'FLOWERPEDIA',
    'a flower is still to be read about',
    (gui, isSo) => {
      gui.game.playerData.getGlobal().flowerpedia.acknowledged = isSo ? [] : ['iris'];
      new FlowerpediaButton(button(gui));
    },
  ],
  [
    'MINIGAME',
    'a small game waits in the basket',
    (gui, isSo) => {
      gui.game.playerData.getGlobal().minigames.hasPlayedMinigameForLevelCap = !isSo;
      new MinigameComponent({ scene: gui, x: 300, y: 300 });
    },
  ],
])('the reminder %s is planned while %s, and taken back when that is over', async (kind, _, show) => {
  const flowerPackManager = { getAllFlowers: () => [{ key: 'iris' }] };
  const hub = { economy: { getValue: () => 22 }, flowerPackManager };
  const { gui, game, local } = await displayStage({}, {}, hub, { global_level: 16 });
  const plugin = { schedule: async () => ({ notifications: [] }), cancel: async () => {} };
  const shown = { removeDeliveredNotificationsById: async () => {} };
  const asked = { checkPermissions: async () => ({ display: 'granted' as const }) };
  const permissions = { ...asked, requestPermissions: asked.checkPermissions };
  game.notificationManager = new NotificationManager(game, { ...plugin, ...shown, ...permissions });
  const planned = () => local.notifications.map(({ id }) => id);
  show(gui, true);
  expect(planned()).toEqual([NotificationKind[kind]]);
  show(gui, false);
  expect(planned()).toEqual([]);
});
