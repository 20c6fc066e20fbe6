import { TabHolder } from '#src/ui/tabHolder.ts';
import type { TabView } from '#src/ui/tabView.ts';

/** Holds the panel of a hero's skins. */
export class HeroSkinViewCtrl extends TabHolder<TabView & { readonly skinId: number }> {
  protected readonly prefab = 'prefabs/win/illustratedbook/heroSkinInfoView';

  /** 0 until the panel has been shown. */
  get selectedSkinId(): number {
    return this.view?.skinId ?? 0;
  }
}
