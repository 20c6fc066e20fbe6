import type { Picture } from '../assets/asset.ts';
import { parseColor } from '../core/color.ts';
import type { TextStyle } from './block.ts';
import type { InlinePicture, StyledText, TextLink, TextRun } from './styled.ts';

type OpenTag = { name: string; look: Partial<TextStyle>; link?: TextLink };

const KNOWN = new Set(['color', 'outline', 'size', 'b', 'i', 'u', 'br', 'img']);
/** Stands for a picture in the text that is measured and shown. */
const PICTURE = '\ufffc';

// The name of a tag, then all up to its ">". Where that is missing, only what looks like attributes belongs to it.
const TAG = /<(\/?)([a-z]*)(?![\w-])(?:([^<>]*)>|((?:=[!-;?-~]*)?(?:\s+[a-z]+=[!-;?-~]*)*))/iy;
const ATTRIBUTE = /([a-z]*)\s*=\s*(?:\\?"([^"\\]*)\\?"|\\?'([^'\\]*)\\?'|["'\\]*([^\s"'\\]+))/gi;

const ESCAPES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&apos;' };
const ESCAPED = Object.fromEntries(Object.entries(ESCAPES).map(([sign, name]) => [name, sign]));

/** Makes text from outside inert: inside marked-up text it shows as typed, and closes or opens nothing. */
export const escapeMarkup = (text: string): string => text.replace(/[&<>"']/g, (sign) => ESCAPES[sign]);
const plain = (text: string) => text.replace(/&(?:amp|lt|gt|quot|apos);/g, (name) => ESCAPED[name]);

/** The attributes of a tag; the tag's own value has an empty name. */
function readAttributes(text: string): Record<string, string> {
  const found: Record<string, string> = {};
  for (const [, name, double, single, bare] of text.matchAll(ATTRIBUTE))
    found[name.toLowerCase()] = plain(double ?? single ?? bare);
  return found;
}

const positive = (text: string | undefined) => (Number(text) > 0 ? Number(text) : undefined);

/** What a tag changes about the look of the text; values that make no sense change nothing. */
function lookOf(name: string, values: Record<string, string>): Partial<TextStyle> {
  switch (name) {
    case 'color': {
      const color = parseColor(values[''] ?? '');
      return color === undefined ? {} : { color };
    }
    case 'size': {
      const size = positive(values['']);
      return size ? { size } : {};
    }
    case 'outline':
      return { outline: { color: parseColor(values.color ?? '') ?? 0, width: positive(values.width) ?? 1 } };
    case 'b':
      return { bold: true };
    case 'i':
      return { italic: true };
    case 'u':
      return { underline: true };
    default:
      return {};
  }
}

/** A picture takes its own size; with one side given the other keeps the proportions. */
function inlinePicture(picture: Picture, values: Record<string, string>): InlinePicture {
  const width = positive(values.width);
  const height = positive(values.height);
  const scale = width ? width / picture.width : height ? height / picture.height : 1;
  const [x = 0, y = 0] = (values.offset ?? '').split(',').map((n) => Number(n) || 0);
  return { picture, width: width ?? picture.width * scale, height: height ?? picture.height * scale, x, y };
}

/**
 * Reads marked-up text. It never throws: tags left open end with the text, and those that close nothing are skipped.
 * `findPicture` gives the picture of a name; one that is missing takes no room.
 */
export function parseMarkup(
  source: string,
  base: TextStyle,
  findPicture: (name: string) => Picture | undefined,
): StyledText {
  const open: OpenTag[] = [];
  const runs: TextRun[] = [];
  let text = '';
  let style = base;
  let link: TextLink | undefined;

  const add = (more: string, image?: InlinePicture, imageLink = link) => {
    if (!more) return;
    text += more;
    const last = runs.at(-1);
    if (last && !image && !last.image && last.style === style && last.link === link) last.end = text.length;
    else runs.push({ end: text.length, style, link: imageLink, image });
  };
  const restyle = () => {
    style = open.length ? Object.assign({}, base, ...open.map((tag) => tag.look)) : base;
    link = open.findLast((tag) => tag.link)?.link;
  };
  const close = (name: string) => {
    const index = KNOWN.has(name) ? open.findLastIndex((tag) => tag.name === name) : open.length - 1;
    if (index < 0) return;
    open.splice(index, 1);
    restyle();
  };

  let from = 0;
  for (let at = source.indexOf('<'); at >= 0; at = source.indexOf('<', from)) {
    TAG.lastIndex = at;
    const tag = TAG.exec(source);
    const name = tag?.[2].toLowerCase() ?? '';
    if (!tag || (tag[1] ? !name && tag[3] === undefined : !KNOWN.has(name))) {
      add(plain(source.slice(from, at + 1)));
      from = at + 1;
      continue;
    }
    add(plain(source.slice(from, at)));
    from = TAG.lastIndex;
    const attributes = (tag[3] ?? tag[4]).replace(/\/?\s*$/, '');
    const values = readAttributes(attributes);
    const ownLink = values.click ? { method: values.click, text: values.param } : undefined;
    if (tag[1]) close(name);
    else if (name === 'br') add('\n');
    else if (name === 'img') {
      const picture = values.src ? findPicture(values.src) : undefined;
      if (picture) add(PICTURE, inlinePicture(picture, values), ownLink ?? link);
    } else if (name === 'color' && !attributes) close(name);
    else {
      open.push({ name, look: lookOf(name, values), link: ownLink });
      restyle();
    }
  }
  add(plain(source.slice(from)));
  return { text, runs };
}
