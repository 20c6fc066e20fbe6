/*
 * Joins TableMenuView to a MenuPanel through one shared ref: the panel binds its node to `lines`,
 * and the component takes that node as its parent.
 */
import { Node, ref } from '#engine';
import { MenuPanel } from '#kit';
import { TableMenuView } from '#src/ui/menus/tableMenuView.ts';

export default () => {
  const lines = ref(Node);
  return (
    <MenuPanel name="tableMenuView" lines={lines}>
      <TableMenuView ndParent={lines} />
    </MenuPanel>
  );
};
