import { asset, type NodeAttributes, type Picture, Skeleton, Sprite } from '#engine';
import { Trail } from '#src/shell/media/trail.ts';
import { light, spark, spot, streak } from '../standin/skeletons/lights.ts';

/** A skeleton below "resruntime/animate", named after it. One that loops plays by itself; others wait for a clip. */
export const Effect = ({ skeleton, loop, ...place }: NodeAttributes & { skeleton: string; loop?: boolean }) => (
  <node name={skeleton.split('/').at(-1)} {...place}>
    <Skeleton
      data={asset('skeleton', `resruntime/animate/${skeleton}`)}
      defaultClip={loop ? 'animation' : undefined}
      loop={loop}
    />
  </node>
);

type LightProps = NodeAttributes & { picture?: Picture; tint: number; size: number };
export const Light = ({ picture = spot, tint, size, ...place }: LightProps) => (
  <node width={size} height={size} {...place}>
    <Sprite picture={picture} tint={tint} />
  </node>
);

type CometProps = {
  color: keyof typeof light;
  core?: number;
  size?: number;
  /** Has a "head" that points up, for its flight to turn and show. */
  pointed?: boolean;
};

/** A light that draws a trail behind it wherever it is moved. */
export const Comet = ({ color, core = 0xffffff, size = 90, pointed }: CometProps) => (
  <node name="trail">
    <Trail picture={spot} tint={light[color]} thickness={size * 0.55} />
    <Light tint={light[color]} size={size * 1.4} />
    <Light tint={core} size={size * 0.6} />
    <Light picture={spark} tint={core} size={size * 0.8} />
    {!!pointed && (
      <node name="head" active={false}>
        <Light picture={streak} tint={core} size={size * 1.5} height={size * 0.6} angle={90} />
      </node>
    )}
  </node>
);
