/*
 * Joins a menu component to an empty MenuPanel: both get the same `lines` ref, the panel to bind
 * its node and the component to use that node as parent.
 */
import { Node, ref } from '#engine';
import { MenuPanel } from '#kit';
import { mouseViewPC as UserMenu } from '#src/ui/menus/mouseViewPC.ts';

export default () => {
  const lines = ref(Node);
  return (
    <MenuPanel name="mouseView" lines={lines}>
      <UserMenu ndParent={lines} />
    </MenuPanel>
  );
};
