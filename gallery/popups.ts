import type Phaser from 'phaser';
import type { FlowerPackData } from '../src/content/ContentTypes';
import type { BaseScene } from '../src/core/BaseScene';
import { BagOfSeedsPopup } from '../src/flower/seeds/BagOfSeedsPopup';
import type { GuiScene } from '../src/hud/GuiScene';
import type { SyncState } from '../src/services/api/SyncStatus';
import { chooseProgress } from '../src/services/prompts/chooseProgress';
import { Button } from '../src/ui/buttons/Button';
import { ScalingContainer } from '../src/ui/layout/ScalingContainer';
import { ClaimRewardPopup } from '../src/ui/popups/ClaimRewardPopup';
import { ExplanationPopup } from '../src/ui/popups/ExplanationPopup';
import { PopUpBadNews } from '../src/ui/popups/PopUpBadNews';
import { PopUpConfirm } from '../src/ui/popups/PopUpConfirm';
import { PopUpDecision } from '../src/ui/popups/PopUpDecision';
import { PopUpLoading } from '../src/ui/popups/PopUpLoading';
import { PopUpMessage } from '../src/ui/popups/PopUpMessage';
import { PopupAbstract } from '../src/ui/popups/PopupAbstract';
import { VisualExplanationPopup } from '../src/ui/popups/VisualExplanationPopup';

const { Character, GlowStyle, PanelDecor, PanelSize } = PopupAbstract;

const coins = { type: 'coins', value: 50, texture: 'coin' };
const stars = { type: 'stars', value: 3, texture: 'star' };
const water = { type: 'water', value: 20, texture: 'water' };
const saves = [
  { id: 0, headline: 'Server Data', info: 'Level 112', texture: 'server' },
  { id: 1, headline: 'Local Data', info: 'Level 45', texture: 'local' },
];
const garden = (global_level: number, coins: number) =>
  ({ game_state: { global_level, resources: { coins } } }) as SyncState;

/** Each by the name of the button that opens it. Pressed while another is open, it waits for its turn. */
const popups: Record<string, (scene: Phaser.Scene) => unknown> = {
  'Yes or no': scene => new PopUpConfirm({ scene, messageText: 'Are you sure you want to leave Verdalune?' }),
  'One option': scene =>
    new PopUpConfirm({
      scene,
      hasOneOption: true,
      topImageIcon: 'coin',
      messageText: "You don't have enough coins to buy this.",
      yesLabel: 'Get coins',
      confirmButtonCustomWidth: 320,
      glowStyle: GlowStyle.Coins,
    }),
  Headline: scene =>
    new PopUpConfirm({
      scene,
      headlineText: 'Feedback',
      messageText: 'Before you go, would you like to share some feedback to help us improve our game?',
      panelSize: PanelSize.MEDIUM,
      panelDecor: PanelDecor.FEEDBACK,
    }),
  'Long text': scene =>
    new PopUpConfirm({
      scene,
      confirmButtonColor: Button.Color.RED,
      messageText:
        "Are you sure you want to desynchronize? Your progress won't be saved across all of your devices, and your garden may dry out.",
    }),
  Message: scene =>
    new PopUpMessage({ scene, messageText: 'New levels coming out soon! Make sure to check back later.' }),
  BadNews: scene =>
    new PopUpBadNews({
      scene,
      messageText: "You don't have enough Œ to play a level. Collect more Œ to continue.",
    }),
  Fireworks: scene =>
    new PopUpMessage({
      scene,
      characterKey: Character.FLORIAN,
      characterIsRight: true,
      hasFireworks: true,
      messageText: 'Your flower has grown!',
    }),
  Loading: scene => {
    const popup = new PopUpLoading(scene);
    scene.time.delayedCall(3000, () => {
      if (!popup.panel?.scene) return;
      popup.removeLoader();
      popup.addIcon('fail');
      popup.changeText('Error', 'Try again later');
      popup.makeCloseable();
    });
  },
  Decision: scene => chooseProgress(scene as BaseScene, garden(1128, 128_450), garden(1128, 9700)),
  Choices: scene => new PopUpDecision(scene, [...saves, ...saves]),
  Explanation: scene =>
    new ExplanationPopup({
      scene,
      explanationTexture: 'explanationTimer',
      messageText: ['Find the items before', 'the time runs out!'],
      panelSize: PanelSize.MEDIUM,
      explanationImageY: 60,
      messageTextY: -160,
      actionButtonLabel: 'Continue',
      actionButtonY: 275,
    }),
  Picture: scene =>
    new VisualExplanationPopup({
      scene,
      visualKey: 'server',
      headline: 'How it grows',
      markers: [
        { x: -420, y: 0, text: 'Play\nlevels' },
        { x: 420, y: 0, text: 'Grow\nflowers' },
      ],
    }),
  'Bag of seeds': showBagOfSeeds,
  Reward: scene => new ClaimRewardPopup({ scene, rewards: [coins, stars, water] }),
  'Only reward': scene =>
    new ClaimRewardPopup({
      scene,
      rewards: [coins, stars],
      onlyReward: true,
      hasCharacter: false,
      hasFireworks: true,
      panelTexture: 'transparent_placeholder',
    }),
};

/** Early on in the first pack of flowers. */
async function showBagOfSeeds(scene: Phaser.Scene) {
  const packs = './assets/dynamic/flower_packs';
  const { load, cache } = scene;
  load.json('flower_pack_1', `${packs}/flower_pack_1/data.json`);
  await new Promise(resolve => load.once('complete', resolve).start());
  const { flowers }: FlowerPackData = cache.json.get('flower_pack_1');
  for (const { keys, fullPath } of flowers) load.image(keys.creature, `${packs}/${fullPath.creature_image}`);
  await new Promise(resolve => load.once('complete', resolve).start());
  Object.assign(scene.game, { flowerPackManager: { currentFlower: 1, currentFlowerPack: 1 } });
  const flowerData = { ...flowers[0]!, grow: 100 };
  new BagOfSeedsPopup({ scene: scene as GuiScene, currentFlower: { flowerData } });
}

export default function (scene: Phaser.Scene) {
  const layer = new ScalingContainer(scene);
  for (const [i, [label, open]] of Object.entries(popups).entries()) {
    const place = { x: 240 + (i % 5) * 360, y: 140 + Math.floor(i / 5) * 130 };
    layer.add(new Button({ scene, ...place, label, buttonWidth: 250, buttonCallback: () => open(scene) }));
  }
  return popups['Yes or no']!(scene);
}
