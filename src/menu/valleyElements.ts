import { MinigameComponent } from '../minigames/MinigameComponent';
import { AdForCoinsButton } from '../prizes/adForCoins/AdForCoinsButton';
import { AdForCoinsPopup } from '../prizes/adForCoins/AdForCoinsPopup';
import { MenuPinata } from '../prizes/pinata/MenuPinata';
import { WheelComponent } from '../prizes/wheel/WheelComponent';
import { isConfirmed } from '../ui/popups/popupEnds';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { DailyChallengeButton } from './DailyChallengeButton';
import type { MainMenuScene } from './MainMenuScene';
import { moonlight, screenFactors } from './valleyLayout';

const picture = (frame: string) => [SpritesheetKey.MAIN_MENU_GUI, frame] as const;

/** Of the gnome's picture: hat, sign and body, without the meadow beside them. */
const GNOME = [
  [15, 0],
  [100, 0],
  [100, 50],
  [420, 50],
  [420, 180],
  [200, 180],
  [200, 380],
  [15, 380],
].map(([x, y]) => ({ x: x!, y: y! }));

/** Puts windmill, pinata, gnome, basket and balloon into the valley. Places count from the middle of the screen. */
export function placeElements(menu: MainMenuScene) {
  const { width, height } = menu.scale;
  const { wide, wideHalf } = screenFactors(width, height);
  const shape = width / height - 0.77;
  const lower = 20 * (1 - Math.min(1, shape));
  createGnome(menu, -500 / wideHalf, 230, 0.65 / wideHalf);
  createWindmill(menu, 500 / wide, (lower + 10) / wide ** 2, 0.8);
  createAdForCoinsBalloon(menu, 300 / wide, lower - 170);
  createPinata(menu, -500 / wideHalf, 135 * shape - 265, 0.85 / wideHalf);
  createMinigamesSign(menu, 345 / wideHalf, 235, 0.65 / wideHalf);
  if (menu.game.isNight)
    for (const element of [menu.challenge, menu.wheelComponent, menu.pinata, menu.minigames])
      if (element) darken(element);
}

function createGnome(menu: MainMenuScene, x: number, y: number, scale: number) {
  const gnome = new DailyChallengeButton({
    scene: menu,
    x,
    y,
    scale,
    texture: picture('gnome'),
    hasAdvancedInput: true,
    inputShape: DailyChallengeButton.InputShape.POLYGON,
    polygonPointsInput: GNOME,
    buttonCallback: () => menu.startDailyChallenge(),
  });
  if (!menu.element_manager.challengeIsAvailable) gnome.setAlpha(0);
  menu.grassContainer.add(gnome);
  menu.challenge = gnome;
}

function createWindmill(menu: MainMenuScene, x: number, y: number, scale: number) {
  const bodyTexture = picture('windmill');
  menu.wheelComponent = new WheelComponent({ scene: menu, x, y, bodyTexture, wheelTexture: picture('wheel') });
  menu.scalingContainer.add(menu.wheelComponent.setScale(scale));
}

function createAdForCoinsBalloon(menu: MainMenuScene, x: number, y: number) {
  if (!AdForCoinsButton.shouldShow(menu.game)) return;
  const open = async () => {
    if (menu.getPermissionToEnter() && (await isConfirmed(new AdForCoinsPopup(menu.gui))))
      menu.adForCoinsBalloon?.destroy();
  };
  const texture = picture('ad-for-coins-balloon');
  menu.adForCoinsBalloon = new AdForCoinsButton({ scene: menu, x, y, texture, buttonCallback: open });
  menu.distantScalingContainer.add(menu.adForCoinsBalloon);
}

function createPinata(menu: MainMenuScene, x: number, y: number, scale: number) {
  menu.pinata = new MenuPinata({ scene: menu, x, y }).setScale(scale);
  menu.scalingContainer.add(menu.pinata);
}

function createMinigamesSign(menu: MainMenuScene, x: number, y: number, scale: number) {
  menu.minigames = new MinigameComponent({ scene: menu, x, y }).setScale(scale);
  if (!menu.element_manager.isUnlocked('minigames')) menu.minigames.setAlpha(0);
  menu.grassContainer.add(menu.minigames);
}

/** Lamps keep their own colour. */
function darken(element: Phaser.GameObjects.Container) {
  for (const part of element.list) {
    if ('list' in part) darken(part as Phaser.GameObjects.Container);
    else if ('tintTopLeft' in part && part.tintTopLeft === 0xffffff)
      (part as Phaser.GameObjects.Image).setTint(moonlight);
  }
}
