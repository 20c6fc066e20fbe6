// The tabs of a spirit's window.
import { TabHolder } from '#src/ui/tabHolder.ts';
import type { HeroSpiritAttributeComp } from './heroSpiritAttributeComp.ts';
import type { HeroSpiritStoryComp } from './heroSpiritStoryComp.ts';

/** Holds what a spirit can do. Its view stays with the spirit for which it was made, and follows when that is reshaped. */
export class HeroSpiritAttributeViewCtrl extends TabHolder<HeroSpiritAttributeComp> {
  protected readonly prefab = 'adventure/prefabs/herospirit/heroSpiritAttributeView';
}

/** Holds a spirit's story; each call may be for another one. */
export class HeroSpiritStoryViewCtrl extends TabHolder<HeroSpiritStoryComp> {
  protected readonly prefab = 'adventure/prefabs/herospirit/heroStoryInfoView';

  override init(templateId: number) {
    super.init(templateId);
    this.view?.open(templateId);
  }
}
