import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { TextField, type TextFieldProps } from './fields.tsx';
import { Text } from './text.tsx';

/** What stands right of a line's name. */
export const ROOM_FIELD = { x: 66, width: 380, height: 58, size: 24 };

/** A line of the dialogs about a room: its name, then the children. */
export const RoomLine = ({ label, children, ...place }: ElementProps & { label: string }) => (
  <node {...place}>
    <Text x={-146} anchorX={1} text={label} size={26} color={colors.title} />
    {children}
  </node>
);

export const RoomPassword = ({ y, ...field }: TextFieldProps) => (
  <RoomLine y={y} label={words_ch.table_password}>
    <TextField name="password" {...ROOM_FIELD} maxLength={GameCore.globalData?.MaxTablePasswordLen} {...field} />
  </RoomLine>
);
