import { View } from '../../../../../valley/View';

/** The valley out of focus: it lies behind the goals, the wheel and the collections. */
export default async function paint(night: boolean) {
  const view = new View(1920, 1080, night);
  await view.landscape('lowSky', 'mountains', 'valley', 'hills', 'sceneTree_left', 'sceneTree_right', 'frontGrass');
  return (await view.picture()).resize(800, 450).blur(3.2).ensureAlpha();
}
