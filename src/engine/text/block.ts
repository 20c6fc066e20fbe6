import type { Picture } from '../assets/asset.ts';
import type { Color } from '../core/color.ts';
import { Component } from '../tree/component.ts';

export type TextStyle = {
  size: number;
  color: Color;
  bold: boolean;
  italic: boolean;
  underline: boolean;
  outline?: { color: Color; width: number };
};

/** A run of text in one style on one line. (x, y) is the start of its base line, from the node's anchor point, y up. */
export type TextPiece = { text: string; x: number; y: number; width: number; style: TextStyle };
/** A picture inside a text. (x, y) is its lower left corner. */
export type ImagePiece = { picture: Picture; x: number; y: number; width: number; height: number };

/** Text that has been laid out: all that a renderer needs. */
export type TextBlock = { texts: readonly TextPiece[]; images: readonly ImagePiece[] };

/** A component that shows text. */
export abstract class TextView extends Component {
  /** Laid out for the node's present size and anchor; the same object as long as nothing changed. */
  abstract readonly block: TextBlock;
  /** Whether what lies beyond the node's box is cut away. */
  abstract readonly clips: boolean;
}
