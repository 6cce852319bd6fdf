import type { GuiScene } from '../../hud/GuiScene';

/** Where a resource of that name flies to on a display: nowhere, when it doesn't show it. */
export function rewardTargetElement(resource: string, gui?: GuiScene) {
  if (!gui) return undefined;
  const { suns, coins, water, stars, hint } = gui;
  const targets = { sun: suns, coin: coins, water: water?.icon, star: stars, hint };
  return Object.entries(targets).find(([name]) => resource.includes(name))?.[1];
}
