import { Component, type Node } from '#engine';
import type { gamedef } from '#proto';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** The head of a hero whose decks are edited; grey once he has fallen. Its node emits "chosen". */
export class WsqzHeroItem extends Component {
  headImg!: RuntimeImg;
  selectedNode!: Node;

  private _heroData: gamedef.OGExpelMapHero | undefined;

  get heroData(): gamedef.OGExpelMapHero | undefined {
    return this._heroData;
  }
  set heroData(hero: gamedef.OGExpelMapHero | undefined) {
    this._heroData = hero;
    this.headImg.loadHeroHead(this.heroId);
    this.headImg.gray = !hero?.base_data?.hp;
  }
  get heroId(): number {
    return this._heroData?.base_data?.hero_id ?? 0;
  }
  onTouch() {
    this.node.emit('chosen');
  }

  get selected(): boolean {
    return this.selectedNode.active;
  }
  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }
}
