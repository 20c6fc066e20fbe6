// For tests of windows, widgets and views, beside `src/testing.ts`.
import { beforeEach, vi } from 'vitest';
import {
  assets,
  type Blueprint,
  type Component,
  type ComponentClass,
  instantiate,
  Label,
  type Node,
  type Prefab,
  prefabOf,
  RichText,
  Skeleton,
  Sprite,
  stage,
  step,
} from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { enter, shownBelow, useGame } from '#src/testing.ts';
import Scene from '../../resources/prefabs/common/scene.tsx';
import { SceneBase } from './scene/sceneBase.ts';

// ---- a scene and prefabs that stay the same whatever screens the game has ----

const offered = new Map<string, Prefab | undefined>();

class BareScene extends SceneBase {
  protected override _bgUrl = '';
}

/** For this test a path has this prefab, or none at all. */
export const offerPrefab = (path: string, describe?: () => Blueprint) =>
  void offered.set(path, describe && prefabOf(path, describe));

/** Each test of the file begins in the scene "bare", which has all layers, an empty banner and an empty chat. */
export function useBareScene() {
  useGame();
  beforeEach(() => {
    const get = assets.get.bind(assets);
    vi.spyOn(assets, 'get').mockImplementation((path, type) =>
      offered.has(path) ? offered.get(path) : get(path, type),
    );
    offered.clear();
    offerPrefab('scenes/bare', () => (
      <Scene hasBanner hasSocial>
        <BareScene />
        <node name="content" />
      </Scene>
    ));
    enter('bare');
  });
}

/** A child of the scene's root; what a test shows belongs into "content". */
export const layer = (name: string) => stage.scene?.root.child(name) as Node;

// ---- a widget alone ----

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

// ---- what a player would see of a node ----

const textOf = (node: Node) => node.component(Label) ?? node.component(RichText);

/** The texts that are shown, with their markup, in the order of the tree. */
export const textsOf = (root: Node | undefined): string[] =>
  root ? shownBelow(root).flatMap((node) => textOf(node)?.text || []) : [];

/** A text as a player reads it, without markup. */
export const plain = (text = ''): string => text.replace(/<[^>]*>/g, '');
/** The same of all texts that are shown. */
export const plainTextsOf = (root: Node | undefined): string[] => textsOf(root).map(plain);

/** The paths of the pictures and skeletons that are shown. */
export const artOf = (root: Node): string[] =>
  shownBelow(root).flatMap(
    (node) => node.component(Sprite)?.picture?.path ?? node.component(Skeleton)?.data?.path ?? [],
  );

/** All that is drawn, with its place and colour. */
export function sightOf(root: Node) {
  const looks = shownBelow(root).flatMap((node) => {
    const [text, sprite] = [textOf(node), node.component(Sprite)];
    if (!text?.text && !sprite?.picture) return [];
    return { text: text?.text, color: text?.color, grey: sprite?.grey, box: node.worldBox() };
  });
  return { art: artOf(root), looks, box: root.worldBox() };
}
