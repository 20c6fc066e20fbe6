/*
 * Checks how marked-up text is read, broken markup included, and that escaped text stays plain.
 * Parsed runs are written back as a compact string in which each run that differs from the base
 * style stands in brackets with its looks, so a case is just markup and expected string.
 */
import { expect, test } from 'vitest';
import { Picture } from '../assets/asset.ts';
import type { TextStyle } from './block.ts';
import { escapeMarkup, parseMarkup } from './markup.ts';
import type { TextRun } from './styled.ts';

const BASE: TextStyle = { size: 20, color: 0xffffff, bold: false, italic: false, underline: false };
const lock = new Picture('lock', { url: '' }, 40, 20);

/**
 * Looks come in a fixed order, whatever the order of the tags: colour, size, b, i, u, outline,
 * link, picture. What equals `BASE` yields false and is filtered out, so an unstyled run has an
 * empty list.
 */
function looksOf({ style, link, image }: TextRun): string[] {
  const { color, size, bold, italic, underline, outline } = style;
  return [
    color !== BASE.color && color.toString(16).padStart(6, '0'),
    size !== BASE.size && size,
    bold && 'b',
    italic && 'i',
    underline && 'u',
    outline && `rim ${outline.color.toString(16)} ${outline.width}`,
    link && `${link.method}(${link.text ?? ''})`,
    image && `${image.picture.path} ${image.width}x${image.height} at ${image.x},${image.y}`,
  ]
    .filter(Boolean)
    .map(String);
}

/** "plain [red words|ff0000]" */
function read(markup: string): string {
  // Just one picture name is known here; any other takes the path of a missing picture.
  const { text, runs } = parseMarkup(markup, BASE, (name) => (name === 'lock' ? lock : undefined));
  let from = 0;
  return runs
    .map((run) => {
      // A run stores only its end, so its start is the end of the run before.
      const part = text.slice(from, run.end);
      from = run.end;
      const looks = looksOf(run);
      return looks.length ? `[${part}|${looks.join(' ')}]` : part;
    })
    .join('');
}

// Three groups: well-formed tags, pictures and links; then tags that are crossed, unclosed or
// unknown. In the crossed case `</u>` takes `u` out from under the open `b`, which goes on until
// its own closing tag. A colour that can't be read still opens a tag, so that its `</color>` has
// something to close and leaves the outer `u` alone.
test.each([
  [
    'colours in all notations nest',
    '<color=#ff0000>a<color=00ff00>b</color>c</color>',
    '[a|ff0000][b|00ff00][c|ff0000]',
  ],
  ['quotes round a colour', `<color='#0000ff'>a</color><color="0000ff">b</color>`, '[a|0000ff][b|0000ff]'],
  ['outline', '<outline color=#123456 width=3>a</outline><outline>b</outline>', '[a|rim 123456 3][b|rim 0 1]'],
  ['sizes and the plain tags', '<size=30><b>a</b><i>b</i></size><u>c</u>', '[a|30 b][b|30 i][c|u]'],
  ['line breaks', 'a<br/>b<br>c\nd', 'a\nb\nc\nd'],
  ['link', `<u click="go" param='3|0|8'>a</u>b`, '[a|u go(3|0|8)]b'],
  ['link with escaped quotes', String.raw`<color=ffe097 click=\"go\"><u>a</u></color>`, '[a|ffe097 u go()]'],
  ['the inner link wins', '<u click=out>a<b click=in>b</b>c</u>', '[a|u out()][b|b u in()][c|u out()]'],
  ['picture', "a<img src='lock'/>b", 'a[\ufffc|lock 40x20 at 0,0]b'],
  ['picture of other sizes', "<img src='lock' offset=2,-5 height=40/>", '[\ufffc|lock 80x40 at 2,-5]'],
  ['a missing picture takes no room', "a<img src='gone' width=40/><img/>b", 'ab'],

  ['closed twice, closed without being open', 'a</color><b>b</b></b>c</u>', 'a[b|b]c'],
  ['crossed', '<u>a<b>b</u>c</b>d', '[a|u][b|b u][c|b]d'],
  [
    'an unknown closing tag closes the innermost',
    '<size=30><color=0000ff>a</color>b</font>c</font>',
    '[a|0000ff 30][b|30]c',
  ],
  ['a colour tag without a value closes', '<color=#0000ff>a<color>b<color>c', '[a|0000ff]bc'],
  ['a value that makes no sense opens all the same', '<u><color={0}>a</color><size=big>b</size></u>c', '[a|u][b|u]c'],
  ['an empty link', '<color=0000ff click="go"></color>a', 'a'],
  ['cut off inside a tag', '<u>a</u>b<color=#ff', '[a|u]b'],
  ['a tag that never ends', 'a<color=#0000ff b<u>c', 'a[ b|0000ff][c|0000ff u]'],
  ['what is no tag is text', '1 < 2 <3 <bold>a</3 <', '1 < 2 <3 <bold>a</3 <'],
])('%s', (_, markup, expected) => expect(read(markup)).toBe(expected));

test('escaped text shows as typed and neither forms links nor breaks out of an attribute', () => {
  // The name holds a tag, both kinds of quotes and an entity typed as such: its `&lt;` is escaped
  // to `&amp;lt;` and must come back as `&lt;`, not as `<`.
  const name = `</u><u click="go" param='1'>&lt;<br/>`;
  expect(read(`<u>${escapeMarkup(name)}</u>`)).toBe(`[${name}|u]`);
  // Inside the attribute a bare double quote would end the value and a bare `>` the tag.
  expect(read(`<b click="go" param="${escapeMarkup(name)}">a</b>`)).toBe(`[a|b go(${name})]`);
});
