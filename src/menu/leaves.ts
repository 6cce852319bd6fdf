import type { MainMenuScene } from './MainMenuScene';

const MOONLIT = 0x00aaff;

const tintOf = ({ game }: MainMenuScene) => (game.isNight ? MOONLIT : 0xffffff);

/** The leaves that covered the screen are still in the air. */
export function blowLeaves(menu: MainMenuScene) {
  const leaves = menu.add.fallingLeaves(0, 0, tintOf(menu), 1920 / menu.game.aspectRatioModifier, 1080);
  leaves.maxParticles = 25;
  menu.grassContainer.add(leaves.setFrequency(1));
}

/** Now and then a leaf falls from the trees. */
export function dropLeaves(menu: MainMenuScene) {
  const { sceneTree_left, sceneTree_right } = menu.entranceAnimation;
  for (const tree of [sceneTree_left, sceneTree_right]) {
    const leaves = menu.add.fallingLeaves(0, 0, tintOf(menu), tree.displayWidth, 200);
    menu.scalingContainer.add(leaves);
    leaves.setPosition(tree.x, -240);
  }
}
