/** One line of a battle's log. */
export type LogRecord = {
  /** Who acted, and upon whom. */
  srcRoleId?: number;
  tarRoleId?: number;
  /** Rich text. */
  desc: string;
  alignCenter?: boolean;
};

export const concerns = ({ srcRoleId, tarRoleId }: LogRecord, roleId: number) =>
  srcRoleId === roleId || tarRoleId === roleId;
