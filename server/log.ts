/** Where the game server's lines go. They name messages and sizes, never what a player sent. */
export type Log = (text: string, error?: unknown) => void;
