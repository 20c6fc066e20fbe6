import { stage } from '#engine';
import type { SceneBase } from '#src/ui/scene/sceneBase.ts';
import { GameCore } from '../gameCore.ts';
import { words_ch } from '../words.ts';

/** Knows which scene runs, and leads to the next. Everybody else calls it through `GameCore`. */
class SceneSwitch {
  /** A scene's root puts itself here when it loads. */
  entered: SceneBase | undefined;

  /** The preload whose end is waited for. */
  private preload: object | undefined;
  /** The latest wish that came during a preload. */
  private next: string | undefined;

  /** The last wish that counted allows no other until its scene is there. */
  private isInsisting = false;

  get current(): SceneBase | undefined {
    const { scene } = stage;
    return scene?.isValid && scene.root === this.entered?.node ? this.entered : undefined;
  }

  get isLoading(): boolean {
    return !!this.preload || stage.isSwitching || this.current?.life.started === false;
  }

  load(name: string) {
    // A scene that ends runs the close callbacks of its windows, which have wishes too.
    this.isInsisting &&= stage.isSwitching || stage.scene?.isValid === false;
    if (this.isInsisting) return;
    if (this.preload) {
      this.next = name;
      return;
    }
    closeLayers();
    if (stage.scene?.isValid && stage.scene.name === name) return stage.loadScene(name);

    const preload = {};
    this.preload = preload;
    stage.preloadScene(name, (error) => {
      if (this.preload !== preload) return;
      const { next } = this;
      this.preload = this.next = undefined;
      if (next) this.load(next);
      else if (!error) stage.loadScene(name);
      else if (!isBattle(name)) this.stay();
      else {
        // The server has led there, and goes on without the player: nobody would wish for it again.
        this.current?.tell(words_ch.scene_loadFailed);
        this.load(name);
      }
    });
  }

  /** Drops every wish before it, and every later one until that scene is there or has failed to load. */
  insistOn(name: string) {
    this.isInsisting = true;
    this.preload = this.next = undefined;
    closeLayers();
    stage.loadScene(name, () => this.stay());
  }

  private stay() {
    // Another scene may be on its way by now.
    if (this.preload) return;
    this.current?.resume();
    this.current?.tell(words_ch.scene_loadFailed);
  }
}

const isBattle = (scene: string) => scene.startsWith('battle');

function closeLayers() {
  GameCore.popupLayer = undefined;
  GameCore.actionInfo = undefined;
}

export const sceneSwitch = new SceneSwitch();
