// For tests of widgets, beside `useGame()`.
import { vi } from 'vitest';
import { type Blueprint, type Component, type ComponentClass, instantiate, stage, step } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';

/** Puts an element on the stage, started and laid out, and gives its first component of a class. */
export function show<T extends Component>(element: Blueprint, type: ComponentClass<T>): T {
  const node = instantiate(element);
  stage.world.addChild(node);
  step();
  const component = node.componentBelow(type);
  if (!component) throw new Error(`there is no ${type.name} in "${node.name}"`);
  return component;
}

/** From now on the arguments of each such event of a widget's node are added to the list that this gives. */
export function hear({ node }: Component, event: string): unknown[][] {
  const heard: unknown[][] = [];
  node.on(event, (...args: unknown[]) => heard.push(args));
  return heard;
}

export const spyOnClicks = () => vi.spyOn(AudioMgr.inst, 'playClick');
