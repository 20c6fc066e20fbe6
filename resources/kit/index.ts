// The shared elements that screens are made of, so that the look changes in one place.
export { Backdrop } from './backdrop.tsx';
export * from './buttons.tsx';
export * from './cards.tsx';
export * from './choices.tsx';
export { colors } from './colors.ts';
export * from './dialog.tsx';
export * from './fields.tsx';
export * from './heading.tsx';
export * from './panels.tsx';
export * from './player.tsx';
export { Press, type PressProps } from './press.tsx';
export * from './redDot.tsx';
export * from './scrollList.tsx';
export * from './tabs.tsx';
export * from './text.tsx';
export * from './window.tsx';
