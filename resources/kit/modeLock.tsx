/*
 * Draws a veil, a padlock and a reason over a mode. `FuncOpenComponet` gets the veil's sprite and
 * the reason's label through refs and works on them from there.
 */
import { asset, Label, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { FuncOpenComponet } from '#src/ui/display/funcOpenComponet.ts';
import { colors } from './colors.ts';
import { Text } from './text.tsx';

/** Covers a mode that is not open. `setData` gives it its size and its reason. */
export function ModeLock({ ref: lock, ...place }: NodeAttributes & { ref?: Ref<FuncOpenComponet> }) {
  const mask = ref(Sprite);
  const reason = ref(Label);
  // `as const` keeps 'grow' and 'center' as literal types, which a plain object would widen to
  // strings. Anchored by its upper edge, the reason grows downwards, away from the padlock.
  const text = { size: 26, box: 'grow', align: 'center', color: colors.title, outline: 2 } as const;
  return (
    <node name="functionMask" {...place}>
      <FuncOpenComponet ref={lock} mask={mask} levelLimit={reason} />
      <node name="mask" width={270} height={330}>
        <Sprite ref={mask} picture={asset('picture', 'kit/veil')} />
      </node>
      <node name="lock" y={52} width={52} height={52}>
        <Sprite picture={asset('picture', 'lobby/ui/bg_suozi')} />
      </node>
      <Text ref={reason} y={18} width={270} anchorY={1} {...text} />
    </node>
  );
}
