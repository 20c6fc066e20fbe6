import { folders } from 'virtual:prefabs';
import { addTo } from '#src/data/config/maps.ts';

/** Pages of their own for developers, by file: each exports `open(parent)`, which fills a node as large as the screen. */
const pages = Object.keys(import.meta.glob('./pages/*.{ts,tsx}')).map((file) => file.replace(/^\.\/|\.tsx?$/g, ''));
const everything = [...pages, ...folders.flatMap((folder) => folder.paths)].sort();

const element = <T extends Element>(id: string) => document.getElementById(id) as unknown as T;
const game = element<HTMLIFrameElement>('game');
const list = element<HTMLElement>('list');
const choice = element<HTMLFormElement>('choice');
const filter = element<HTMLInputElement>('filter');

/** All that is chosen stands in the address, so that it can be opened and shared. */
const chosen = { show: everything[0], host: 'desktop', shape: '1600', size: '100' };
Object.assign(chosen, Object.fromEntries(new URLSearchParams(location.search)));

function listAll() {
  const wanted = everything.filter((path) => path.toLowerCase().includes(filter.value.toLowerCase()));
  const groups = new Map<string, string[]>();
  for (const path of wanted) addTo(groups, path.slice(0, path.lastIndexOf('/')), path);
  list.replaceChildren(
    ...[...groups].flatMap(([folder, paths]) => [
      Object.assign(document.createElement('h2'), { textContent: folder }),
      ...paths.map((path) => {
        const link = document.createElement('a');
        link.textContent = path.slice(folder.length + 1);
        link.href = `?${new URLSearchParams({ ...chosen, show: path })}`;
        if (path === chosen.show) link.ariaCurrent = 'page';
        return link;
      }),
    ]),
  );
}

function showGame() {
  const address = `stage.html?${new URLSearchParams({ show: chosen.show, host: chosen.host })}`;
  if (game.getAttribute('src') !== address) game.setAttribute('src', address);
  element<HTMLAnchorElement>('alone').href = address;
  resize();
}

/** The game's window has its true size; what doesn't fit here is shown smaller. */
function resize() {
  const width = Math.round((Number(chosen.shape) * Number(chosen.size)) / 100);
  const height = Math.round((900 * Number(chosen.size)) / 100);
  const place = game.parentElement as HTMLElement;
  const scale = Math.min(1, place.clientWidth / width, place.clientHeight / height);
  Object.assign(game.style, { width: `${width}px`, height: `${height}px`, transform: `scale(${scale})` });
  element('measures').textContent = `${width} × ${height}`;
}

for (const field of choice.querySelectorAll('input')) {
  const value = chosen[field.name as keyof typeof chosen];
  if (field.type === 'radio') field.checked = field.value === value;
  else field.value = value;
}
// Only now: what was chosen before the fields were set would be lost.
choice.hidden = false;
choice.addEventListener('input', () => {
  Object.assign(chosen, Object.fromEntries(new FormData(choice)));
  history.replaceState(undefined, '', `?${new URLSearchParams(chosen)}`);
  listAll();
  showGame();
});
filter.addEventListener('input', listAll);
addEventListener('resize', resize);
listAll();
showGame();
list.querySelector('[aria-current]')?.scrollIntoView({ block: 'center' });
