// The engine's public face: what the game imports as "#engine". Nothing here needs a page or a GPU.
export * from './assets/asset.ts';
export * from './assets/store.ts';
export * from './core/clock.ts';
export * from './core/device.ts';
export * from './core/emitter.ts';
export * from './core/geometry.ts';
export * from './core/log.ts';
export { releaseOwner } from './core/ownership.ts';
export * from './loop.ts';
export * from './motion/easing.ts';
export * from './motion/skeletonData.ts';
export * from './motion/tween.ts';
export { asset, type Blueprint, call, Ref, ref } from './prefab/blueprint.ts';
export { Change } from './tree/changes.ts';
export * from './tree/component.ts';
export * from './tree/node.ts';
export * from './tree/stage.ts';
