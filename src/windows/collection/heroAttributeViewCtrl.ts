import { TabHolder } from '#src/ui/tabHolder.ts';

/** Holds what a hero is. */
export class HeroAttributeViewCtrl extends TabHolder {
  protected readonly prefab = 'prefabs/win/illustratedbook/heroAttributeView';
}
