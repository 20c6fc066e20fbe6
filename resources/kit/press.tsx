import { type Attributes, asset, type Children, FingerReach, type Label, Node, type Ref, ref, Sprite } from '#engine';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { ElementProps } from './element.ts';

/** What is seen of a button, by the names of its fields. */
export const faceRefs = () => ({ face: ref(Node), light: ref(Node), sprite: ref(Sprite) });

type FaceProps = {
  refs: ReturnType<typeof faceRefs>;
  /** Lies over the picture while the mouse does. */
  hover: string;
  y?: number;
  width?: number;
  height?: number;
  children?: Children;
};
/** A picture that sinks under a press with all that lies on it, and brightens under the mouse. */
export const Face = ({ refs, hover, y, width, height, children }: FaceProps) => (
  <node ref={refs.face} name="face" y={y} width={width} height={height}>
    <Sprite ref={refs.sprite} />
    <node ref={refs.light} active={false} width={width} height={height}>
      <Sprite picture={asset('picture', hover)} />
    </node>
    {children}
  </node>
);

export type PressProps = ElementProps & {
  ref?: Ref<CommonBtn>;
  onClick?: Attributes<CommonBtn>['clicks'];
  disabled?: boolean;
  /** Where what it calls makes the sound. */
  silent?: boolean;
};
type Look = {
  /** Without one the children are all that is seen. */
  picture?: string;
  /** Without it the picture is drawn grey while the button can't be used. */
  pictureOff?: string;
  hover?: string;
  /** The button's word, among the children. */
  word?: Ref<Label>;
  /** Where the picture is smaller than what can be touched. */
  at?: { y: number; width: number; height: number };
};

/** Any picture as a button. Children lie on the picture. */
export function Press(props: PressProps & Look) {
  const { ref: button, onClick, disabled = false, picture, pictureOff, hover = 'kit/hover', at, ...rest } = props;
  const { silent, word, children, ...place } = rest;
  const refs = faceRefs();
  const { y, width, height } = at ?? { ...place, y: 0 };
  return (
    <node {...place}>
      <FingerReach />
      <CommonBtn
        ref={button}
        {...refs}
        label={word}
        originSizeMode={false}
        isPlayClick={!silent}
        clicks={onClick}
        interactable={!disabled}
        normal={picture ? asset('picture', picture) : undefined}
        disabled={pictureOff ? asset('picture', pictureOff) : undefined}
      />
      <Face refs={refs} hover={hover} y={y} width={width} height={height}>
        {children}
      </Face>
    </node>
  );
}
