import { Animation, type Button, Component, type Label, type ScrollView, stage, type Toggle } from '#engine';
import type { shownHeroes } from './heroes.ts';

const HEROES = '神灵';
const ALL = 0;

/** All heroes, by force; the first full-screen window. */
export class Showcase extends Component {
  heroes!: ReturnType<typeof shownHeroes>;
  /** One for each hero, in the same order. */
  cards!: Button[];
  list!: ScrollView;
  count!: Label;
  /** Says what an empty list would hold. */
  empty!: Label;

  private tab = HEROES;
  private force = ALL;

  override onLoad() {
    this.show();
  }
  onTab(_toggle: Toggle, name: string) {
    this.tab = name;
    this.show();
  }
  onForce(_toggle: Toggle, force: string) {
    this.force = Number(force);
    this.show();
  }
  onBack() {
    const animation = this.node.component(Animation);
    // A second tap must not bring the window back.
    if (animation?.playing === 'exit') return;
    this.node.once('finished', () => stage.loadScene('welcome'));
    animation?.play('exit');
  }

  private show() {
    const { tab, force } = this;
    const shown = this.heroes.filter((hero) => tab === HEROES && (force === ALL || hero.force === force));
    this.heroes.forEach((hero, i) => {
      this.cards[i].node.active = shown.includes(hero);
    });
    this.count.text = shown.length ? `已拥有 ${shown.filter((hero) => hero.isOwned).length} / ${shown.length}` : '';
    this.empty.text = shown.length ? '' : `你的${tab}将陈列在这里，这一页还没有建好`;
    this.list.scrollTo(0, 1);
  }
}
