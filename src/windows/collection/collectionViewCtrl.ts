import { TabHolder } from '#src/ui/tabHolder.ts';

/** Holds the books that a hero or skin is in. */
export class CollectionViewCtrl extends TabHolder {
  protected readonly prefab = 'prefabs/win/illustratedbook/collectionView';
}
