/*
 * Checks how blueprints written as TSX turn into detached trees of nodes and components: wiring of
 * references, fresh values for each instance, assets that load later, and error messages. The
 * small component classes supply the fields that the cases need, and `renameWin` combines most of
 * them in one prefab. `_wrong` is never called, since only the type check has to see it. The refs
 * for the table of mistakes live at module level because its blueprints are built while the module
 * loads.
 */
import { expect, test, vi } from 'vitest';
import { Picture, type Prefab } from '../assets/asset.ts';
import { assets } from '../assets/store.ts';
import type { Action } from '../core/action.ts';
import type { Clip } from '../motion/clip.ts';
import { Component } from '../tree/component.ts';
import { Node } from '../tree/node.ts';
import { asset, call, type Ref, ref } from './blueprint.ts';
import { instantiate } from './instantiate.ts';
import type { Children } from './jsx-runtime.ts';

class Caption extends Component {
  text = '';
  picture: Picture | undefined;
}
/**
 * Its clips are nested plain data: each instance gets new lists and records, while a picture
 * inside a clip is an asset and is handed over as it is.
 */
class Fade extends Component {
  clips: readonly Clip[] = [];
}
class Press extends Component {
  onClick: Action[] = [];
}
class RenameWin extends Component {
  static override readonly requires = [Press];
  title!: Caption;
  confirm?: Press;
  rows!: Node[];
  row!: Prefab;
  tabs: { button: Press; page: Node }[] = [];
  kind: 'own' | 'other' = 'own';
  readonly count = 1;
  limit = 8;
  /**
   * Would turn true in `onLoad`, so false after `instantiate` proves that no life step has run.
   */
  loaded = false;
  override onLoad() {
    this.loaded = true;
  }
  onConfirm() {}
  get busy() {
    return false;
  }
}
const Dialog = (p: { title: string; children?: Children }) => (
  <node name={p.title} width={680}>
    {p.children}
  </node>
);
const Row = (p: { height: number }) => <node height={p.height} />;

const open: Clip = { name: 'open', seconds: 0.25, moves: { page: { opacity: [0, 255] } } };

/**
 * Yields a group, which leaves no node of its own: the Caption lands on the surrounding node and
 * the others become its children. For places [1, 2] the last line gives `false`, which is skipped.
 */
const Lines = (p: { title: Ref<Caption>; places: number[] }) => (
  <>
    <Caption ref={p.title} text="改名" />
    {p.places.map((y) => (
      <node y={y} />
    ))}
    {p.places.length > 2 && <node />}
  </>
);

/**
 * A ref may be used above the element that carries it, as `title` and `ok` are, because fields are
 * planned after every element has its place.
 */
const renameWin = () => {
  const win = ref(RenameWin);
  const title = ref(Caption);
  const ok = ref(Press);
  const page = ref(Node);
  return (
    <Dialog title="renameWin">
      <RenameWin
        ref={win}
        title={title}
        confirm={ok}
        rows={[page]}
        row={() => <Row height={20} />}
        tabs={[{ button: ok, page }]}
        limit={6}
        enabled={false}
      />
      <Press ref={ok} onClick={call(win, 'onConfirm', '1')} />
      <Fade clips={[open, { name: 'exit', seconds: 0.2, pictures: [new Picture('', { url: '' }, 1, 1)] }]} />
      <node ref={page} name="page" active={false}>
        <Lines title={title} places={[1, 2]} />
      </node>
    </Dialog>
  );
};

// Each line below a directive is a mistake that the type check finds; one that it no longer finds fails the check.
const _wrong = () => {
  const win = ref(RenameWin);
  const title = ref(Caption);
  const ok = ref(Press);
  // Fits `rows` by itself, so the error in that list comes from `title` alone.
  const row = ref(Node);
  return (
    <node>
      {/* @ts-expect-error wrong kind of reference */}
      <RenameWin title={ok} />
      {/* @ts-expect-error wrong kind of reference in a list */}
      <RenameWin rows={[row, title]} />
      {/* @ts-expect-error no such field */}
      <RenameWin titel={title} />
      {/* @ts-expect-error a method is no attribute */}
      <RenameWin onConfirm={() => {}} />
      {/* @ts-expect-error read-only */}
      <RenameWin busy={true} />
      {/* @ts-expect-error none of the values */}
      <RenameWin kind="mine" />
      {/* @ts-expect-error this prefab wants something that nobody gives it */}
      <RenameWin row={Row} />
      {/* @ts-expect-error another type of asset */}
      <Caption picture={asset('sound', 'base/title')} />
      {/* @ts-expect-error no such method */}
      <Press onClick={call(win, 'onConfrim')} />
      {/* @ts-expect-error wrong node attribute */}
      <node widht={3} />
      {/* @ts-expect-error value of the wrong type */}
      <Caption text={3} />
      {/* @ts-expect-error nodes don't go into components */}
      <Caption>{<node />}</Caption>
      {/* @ts-expect-error texts need a label */}
      <node>改名</node>
    </node>
  );
};

test('an instance is complete, wired within itself, and nothing of it has run', () => {
  const blueprint = renameWin();
  const node = instantiate(blueprint);
  const page = node.child('page') as Node;
  const win = node.component(RenameWin) as RenameWin;
  // RenameWin requires Press but is written before it. The plan moves Press ahead; otherwise the
  // node would end up with a second one.
  const [press, ...more] = node.components.filter((c) => c instanceof Press);
  expect(more).toEqual([]);
  expect([node.width, node.parent, page.active, page.children.map((c) => c.y)]).toEqual([
    680,
    undefined,
    false,
    [1, 2],
  ]);
  // `limit` 6 replaces the class's 8, while `kind` has no attribute and keeps its default.
  expect([win.limit, win.enabled, win.loaded, win.kind, win.title.text]).toEqual([6, false, false, 'own', '改名']);
  expect(win.title.node).toBe(page);
  expect(win.confirm).toBe(press);
  expect(win.rows).toEqual([page]);
  expect(win.tabs).toEqual([{ button: press, page }]);
  expect(press.onClick).toMatchObject([{ target: win, method: 'onConfirm', text: '1' }]);
  expect(win.row.instantiate().height).toBe(20);

  // The same blueprint and refs again: they must lead to this instance's own objects, and records
  // such as those in `tabs` must be new.
  const other = instantiate(blueprint).component(RenameWin) as RenameWin;
  expect(other.title).not.toBe(win.title);
  expect(other.rows[0]).toBe(other.title.node);
  expect(other.tabs[0]).not.toBe(win.tabs[0]);
});

test('an asset that is not loaded comes into its field later, unless code was quicker', async () => {
  const picture = new Picture('base/late', { url: '' }, 1, 1);
  assets.addSource({ has: (_, path) => path === picture.path, list: () => [], read: () => picture });
  const blueprint = (
    <node>
      <Caption picture={asset('picture', picture.path)} />
    </node>
  );
  const make = () => instantiate(blueprint).component(Caption) as Caption;
  const [waiting, served] = [make(), make()];
  const own = new Picture('own', { url: '' }, 1, 1);
  // Set before the load ends. The late fill finds something other than the undefined it had put
  // there and leaves it alone.
  served.picture = own;
  expect(waiting.picture).toBeUndefined();
  await vi.waitFor(() => expect(waiting.picture).toBe(picture));
  // An instance made after the load has its picture at once.
  expect([served.picture, make().picture]).toEqual([own, picture]);
});

class Picky extends Component {
  /**
   * A Map is neither a plain record nor a list, so it can't be rebuilt for each instance and is
   * refused.
   */
  held = new Map();
  get strict() {
    return 0;
  }
  set strict(value: number) {
    throw new Error(`not ${value}`);
  }
}
/**
 * Fails before it joins the list of made objects, whose length then still points at its label:
 * after `node` and `node/b` that is 2, `node/b:Broken`.
 */
class Broken extends Component {
  constructor() {
    super();
    throw new Error('no luck');
  }
}
/**
 * No element carries this ref, so a field pointing at it can't be planned.
 */
const lost = ref(Caption);
const twice = ref(Node);
const press = ref(Press);

// The first four mistakes surface while planning, the last three while an instance is built or its
// fields are set. Both ways must name the prefab.
test.each([
  ['the top must be one <node>', <Caption />],
  ['a:RenameWin.title: points at an element that is not there', <node name="a">{<RenameWin title={lost} />}</node>],
  ['a/node and a have the same ref', <node name="a" ref={twice} children={<node ref={twice} />} />],
  ['node:Picky.held: all instances would share this Map', <node>{<Picky held={new Map()} />}</node>],
  ['node:Picky.strict: not 3', <node>{<Picky strict={3} />}</node>],
  ['node/b:Broken: no luck', <node>{<node name="b">{<Broken />}</node>}</node>],
  [
    'node:Press.onClick: Press has no method "gone"',
    <node>{<Press ref={press} onClick={call(press, 'gone' as 'schedule')} />}</node>,
  ],
])('a mistake is named with its prefab and element: %s', (message, blueprint) => {
  expect(() => instantiate(blueprint, 'prefabs/x')).toThrow(`prefab "prefabs/x": ${message}`);
});
