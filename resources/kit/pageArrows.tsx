/*
 * Two page-turning buttons share one picture, with the caller giving the handler and the place.
 */
import type { Attributes, Button, Node, NodeAttributes, Ref } from '#engine';
import { SignButton } from './buttons.tsx';

type PageArrowProps = NodeAttributes & { ref?: Ref<Node>; onClick: Attributes<Button>['clicks'] };
const SIZE = { width: 72, height: 72 };

/** Stand to the left and to the right of what they turn. */
export const PreviousPage = ({ onClick, ...place }: PageArrowProps) => (
  <node {...SIZE} {...place}>
    <SignButton name="previousPage" {...SIZE} picture="kit/back" onClick={onClick} />
  </node>
);
/**
 * Mirroring comes after `place`, so a `scaleX` from the caller can't undo it and the arrow keeps
 * pointing right.
 */
export const NextPage = ({ onClick, ...place }: PageArrowProps) => (
  <node {...SIZE} {...place} scaleX={-1}>
    <SignButton name="nextPage" {...SIZE} picture="kit/back" onClick={onClick} />
  </node>
);
