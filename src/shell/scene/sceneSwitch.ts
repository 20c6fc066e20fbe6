import { stage } from '#engine';
import { GameCore } from '../gameCore.ts';
import { words_ch } from '../words.ts';
import type { SceneBase } from './sceneBase.ts';

/** Knows which scene runs, and leads to the next. Everybody else calls it through `GameCore`. */
class SceneSwitch {
  /** A scene's root puts itself here when it loads. */
  entered: SceneBase | undefined;

  private isPreloading = false;
  /** The latest wish that came during a preload. */
  private next: string | undefined;

  get current(): SceneBase | undefined {
    const { scene } = stage;
    return scene?.isValid && scene.root === this.entered?.node ? this.entered : undefined;
  }

  get isLoading(): boolean {
    return this.isPreloading || stage.isSwitching || this.current?.life.started === false;
  }

  load(name: string) {
    if (this.isPreloading) {
      this.next = name;
      return;
    }
    GameCore.popupLayer = undefined;
    GameCore.actionInfo = undefined;
    if (stage.scene?.isValid && stage.scene.name === name) return stage.loadScene(name);

    this.isPreloading = true;
    // After an error too: the switch tries once more, and says so if it fails.
    stage.preloadScene(name, () => {
      const { next } = this;
      this.isPreloading = false;
      this.next = undefined;
      if (next) this.load(next);
      else stage.loadScene(name, () => this.stay());
    });
  }

  private stay() {
    // Another scene may be on its way by now.
    if (this.isPreloading) return;
    this.current?.resume();
    GameCore.addActionInfo(words_ch.scene_loadFailed);
  }
}

export const sceneSwitch = new SceneSwitch();
