import { TabHolder } from '#src/ui/tabHolder.ts';

/** Holds the build cards that belong to one hero. */
export class ExclusiveBuildCardCtrl extends TabHolder {
  protected readonly prefab = 'prefabs/win/illustratedbook/exclusivebuildcardView';
}
