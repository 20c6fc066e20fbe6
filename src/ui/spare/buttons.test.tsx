/*
 * Checks two buttons by real touches and pointer moves on a bare scene: that `BaseButton` sounds
 * without a click, and that hover and pressed pictures are taken away again.
 */
import { expect, test, vi } from 'vitest';
import { asset, Button, instantiate, Sprite } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { finger, mouse } from '#src/testing.ts';
import { layer, useBareScene } from '#src/ui/testing.tsx';
import { BaseButton } from './baseButton.ts';
import { navbarBottom as NavbarBottom } from './navbarBottom.ts';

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
  // One picture serves both states and the sprite starts without any, so having a picture at all
  // means lit.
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
  // The acts run in this order on one button, each starting from the state that the one before
  // left.
  const acts = [() => finger.press(button), () => finger.release(), () => mouse.move(button), () => mouse.leave()];
  const isLit = acts.map((act) => {
    act();
    return !!button.component(Sprite)?.picture;
  });
  expect(isLit).toEqual([true, false, true, false]);
});
