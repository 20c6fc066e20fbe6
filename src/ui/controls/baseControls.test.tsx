/*
 * Builds small trees of controls, puts them on the content layer and checks what a finger, the
 * mouse or a wider stage does to them.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { asset, Button, host, instantiate, Node, ref, Sprite, stage, Widget } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { finger, mouse } from '#src/testing.ts';
import { layer, useBareScene } from '#src/ui/testing.tsx';
import { BaseButton } from './baseButton.ts';
import { navbarBottom as NavbarBottom } from './navbarBottom.ts';
import { NotchScreenAdapter } from './notchScreenAdapter.ts';

useBareScene();

test('a base button sounds even while it makes no click', () => {
  const sound = vi.spyOn(AudioMgr.inst, 'playClick');
  const button = instantiate(
    <node width={50} height={50}>
      <BaseButton interactable={false} />
    </node>,
  );
  layer('content').addChild(button);
  finger.tap(button);
  expect(sound).toHaveBeenCalledOnce();
});

test('the light of a button in the bottom bar goes out when the pointer is gone', () => {
  // Both states use one picture, so having a picture at all means being lit.
  const light = asset('picture', 'kit/hover');
  const bar = instantiate(
    <node>
      <NavbarBottom />
      <node width={50} height={50}>
        <Sprite />
        <Button hover={light} pressed={light} />
      </node>
    </node>,
  );
  layer('content').addChild(bar);
  const [button] = bar.children;
  // Kept as functions so that each look at the picture follows its own act. A lifted finger leaves
  // no pointer behind, while the mouse stays over the button until it leaves.
  const acts = [() => finger.press(button), () => finger.release(), () => mouse.move(button), () => mouse.leave()];
  const isLit = acts.map((act) => {
    act();
    return !!button.component(Sprite)?.picture;
  });
  expect(isLit).toEqual([true, false, true, false]);
});

test.each([
  ['phone', [45, -45, 15, 0]],
  ['desktop', [0, 0, 0, 0]],
] as const)('on a wide %s, what keeps to the left, the right, both, or is exempt moves by %o', (profile, moves) => {
  host.profile = profile;
  stage.resize(2000, 900);
  // The stage outlives the test, so its size is put back even when the check fails.
  onTestFinished(() => stage.resize(1600, 900));
  const exempt = ref(Node);
  const screen = instantiate(
    <node>
      <NotchScreenAdapter notChangeNode={[exempt]} />
      {[{ left: 0 }, { right: 0 }, { left: 0, right: 0 }].map((sides) => (
        <node>
          <Widget {...sides} />
        </node>
      ))}
      <node ref={exempt}>
        <Widget left={0} />
      </node>
    </node>,
  );
  layer('content').addChild(screen);
  // In the order of the tree: left, right, both, exempt. On the desktop all four lie at 0, so x
  // itself is the distance moved.
  expect(screen.children.map(({ x }) => x)).toEqual(moves);
});
