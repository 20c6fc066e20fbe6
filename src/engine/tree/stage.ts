import { assets } from '../assets/store.ts';
import { Emitter } from '../core/emitter.ts';
import type { Size } from '../core/geometry.ts';
import { guarded, log } from '../core/log.ts';
import { activateRoot, finishDestroyed } from './life.ts';
import { Node } from './node.ts';

/** The part of the screen that is always visible, in the units of all places and sizes. */
export const DESIGN: Readonly<Size> = { width: 1600, height: 900 };

/** What the camera shows of a scene that nothing covers: the layers of bits 19, 20, 25 and 30. */
export const NORMAL_MASK = 1108869120;

export type Scene = {
  readonly name: string;
  /** The scene's own tree, called "Canvas", as large as the screen. */
  readonly root: Node;
  /** False from the moment its destruction begins. */
  isValid: boolean;
};

const scenePath = (name: string) => `scenes/${name}`;

/**
 * What is on screen: one scene at a time, and above it the nodes that outlive scenes.
 * Emits "resized" when the frame has another size, and "scene" when another scene has been entered.
 */
class Stage extends Emitter {
  /** Top of everything that runs, as large as the screen in design units. */
  world = new Node('World');
  /** Parent of the nodes that a change of scene leaves alone. */
  persistent = new Node('Persistent');
  scene: Scene | undefined;
  /** A node draws and takes input when its own layer's bit is set here. Each scene begins with the normal mask. */
  cameraMask = NORMAL_MASK;
  /** Size of the window or screen in its own pixels, and how many of them make one design unit. */
  frame: Size = { ...DESIGN };
  scale = 1;

  private wished: string | undefined;

  constructor() {
    super();
    this.begin();
  }

  private begin() {
    this.world.layer = 1 << 25;
    this.world.addChild(this.persistent);
    this.resize(this.frame.width, this.frame.height);
    activateRoot(this.world);
  }

  /** The design area stays wholly visible; what the frame has beyond it belongs to the scene too. */
  resize(width: number, height: number) {
    if (!(width > 0 && height > 0)) return;
    this.frame = { width, height };
    this.scale = Math.min(width / DESIGN.width, height / DESIGN.height);
    for (const node of [this.world, this.persistent, this.scene?.root])
      node?.setSize(width / this.scale, height / this.scale);
    this.emit('resized');
  }

  /** From a wish for a scene until the switch, or until that scene has failed to load. */
  get isSwitching(): boolean {
    return this.wished !== undefined;
  }

  /** Loads what a scene needs; the answer always comes later. */
  preloadScene(name: string, done?: (error: Error | undefined) => void) {
    assets.load(scenePath(name), 'prefab', undefined, (error) => done?.(error));
  }

  /** Notes the wish; the switch comes with the next step that finds the scene loaded. The last wish wins. */
  loadScene(name: string, failed?: () => void) {
    this.wished = name;
    this.preloadScene(name, (error) => {
      if (!error || this.wished !== name) return;
      this.wished = undefined;
      log.error(`scene "${name}" can't be loaded: ${error.message}`);
      failed?.();
    });
  }

  /** For the frame loop: carries out the latest wish. */
  switchScene() {
    const name = this.wished;
    const prefab = name === undefined ? undefined : assets.get(scenePath(name), 'prefab');
    if (name === undefined || !prefab) return;
    this.wished = undefined;

    const old = this.scene;
    if (old) {
      old.isValid = false;
      old.root.destroy();
      finishDestroyed();
    }
    let root: Node | undefined;
    guarded(
      `scene "${name}"`,
      () => {
        root = prefab.instantiate();
      },
      undefined,
    );
    root ??= new Node();
    root.name = 'Canvas';
    root.setPosition(0, 0);
    root.setSize(this.world.width, this.world.height);
    this.scene = { name, root, isValid: true };
    this.cameraMask = NORMAL_MASK;
    this.world.insertChild(root, 0);
    this.emit('scene', this.scene);
  }

  /** For tests: nothing is left of what ran before. */
  reset() {
    this.wished = undefined;
    this.scene = undefined;
    this.world.destroy();
    finishDestroyed();
    this.cameraMask = NORMAL_MASK;
    this.world = new Node('World');
    this.persistent = new Node('Persistent');
    this.begin();
  }
}

export const stage = new Stage();
