import type { SkeletonData } from './SkeletonData';

const invisible = ['boundingbox', 'path', 'point'];

/** What an artist may have given a skeleton that the game doesn't show. */
export function unsupportedIn(data: SkeletonData): string[] {
  const { bones, slots, skins, animations } = data;
  const attachments = skins.flatMap(skin => Object.values(skin.attachments).flatMap(slot => Object.values(slot)));
  const types = attachments.map(({ type = 'region' }) => type).filter(type => type !== 'region');
  const moves = Object.values(animations).flatMap(animation => [
    ...Object.keys(animation),
    ...Object.values({ ...animation.bones, ...animation.slots }).flatMap(timelines => Object.keys(timelines)),
  ]);
  const found: [string, boolean][] = [
    ...types.filter(type => !invisible.includes(type)).map((type): [string, boolean] => [type, true]),
    ['constraints', [data.ik, data.transform, data.path].some(list => list?.length)],
    ['other skins', skins.some(({ name }) => name !== 'default')],
    ['bones that inherit only in part', bones.some(({ transform = 'normal' }) => !/^(normal|noScale)/.test(transform))],
    ['shear', bones.some(({ shearX, shearY }) => shearX || shearY) || moves.includes('shear')],
    ['colours', slots.some(({ color }) => color) || moves.some(name => /color$/i.test(name))],
    ['blend modes', slots.some(({ blend = 'normal' }) => blend !== 'normal')],
    ['a changing order of drawing', moves.some(name => /^draworder$/i.test(name))],
  ];
  return [...new Set(found.flatMap(([what, isThere]) => (isThere ? [what] : [])))];
}
