/** Everything that an effect is made of. */
export { chorus, tape } from './Desk';
export * from './drums';
export { effect } from './effect';
export * from './ensemble';
export { filter, sweep } from './filters';
export * from './mallets';
export * from './nature';
export * from './piano';
export * from './pluck';
export { add, env, hz, noise, random, type Stereo, scale, sec, shape, silence, silentPair, tone } from './signal';
export * from './singing';
