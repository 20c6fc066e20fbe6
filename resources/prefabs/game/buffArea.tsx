import { Layout, type Ref } from '#engine';
import { BUFF_ICON_SIZE, BuffArea } from '#src/battle/views/hero/buffArea.ts';
import type { ElementProps } from '../../kit/element.ts';

/** Large enough for a phone. */
const SCALE = 1.45;
const CELL = { width: BUFF_ICON_SIZE, height: BUFF_ICON_SIZE };
/** A hero's attack and hit points reach over the edge of his card. */
const CLEAR_OF_BADGES = { left: 9, right: 9 };

type Props = ElementProps & {
  ref?: Ref<BuffArea>;
  /** The own role's grows up and to the right from its origin, ten in a row; the others down and to the left. */
  own?: boolean;
};

export default ({ ref: area, own = false, children, ...place }: Props = {}) => (
  <node name="buffArea" anchorX={own ? 0 : 1} anchorY={own ? 0 : 1} scaleX={SCALE} scaleY={SCALE} {...place}>
    <BuffArea ref={area} />
    <Layout
      kind="grid"
      columns={own ? 10 : 4}
      cell={CELL}
      spacing={3}
      reverse={!own}
      upwards={own}
      padding={own ? 0 : CLEAR_OF_BADGES}
      fit="both"
    />
    {children}
  </node>
);
