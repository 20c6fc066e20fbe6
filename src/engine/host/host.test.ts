/*
 * Checks digests, calls into the host's shell, the keeping of secrets and the binary socket. Tests
 * that expect log lines call `quietly` first, which gathers them in `logged` for comparison word
 * for word. `host` and `secrets` are single objects shared by the tests, so each test sets up the
 * shell or vault it needs. Waiting is tested on fake timers, the socket against a real server on
 * this machine.
 */
import { createHash } from 'node:crypto';
import { afterEach, expect, test, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { setLogSink } from '../core/log.ts';
import { host } from './host.ts';
import { md5 } from './md5.ts';
import { secrets, type Vault } from './secrets.ts';
import { BinarySocket } from './socket.ts';

const logged: string[] = [];
const quietly = () => setLogSink((_, text) => logged.push(text));

afterEach(() => {
  logged.length = 0;
  setLogSink();
  vi.unstubAllGlobals();
});

test('digests of texts count their UTF-8 bytes', () => {
  // The last text has 5 UTF-16 units but 3 + 3 + 1 + 4 = 11 bytes, so counting units instead of
  // bytes would show.
  for (const text of ['', 'Battle', '神卡 🂡']) {
    const expected = createHash('md5').update(text, 'utf8').digest('hex');
    expect([md5(text), md5(Buffer.from(text))]).toEqual([expected, expected]);
  }
});

test('a missing host, a missing call and one that throws stop nothing', () => {
  quietly();
  expect(host.call('restart')).toBeUndefined();
  const shell = {
    token: 'abc',
    // Reads `this.token`, so 'my abc' comes out only if the call keeps the shell as `this`.
    getToken(name: string) {
      return `${name} ${this.token}`;
    },
    restart() {
      throw new Error('not now');
    },
  };
  host.calls = shell;
  expect([host.call('getToken', 'my'), host.call('aliPay'), host.call('restart')]).toEqual([
    'my abc',
    undefined,
    undefined,
  ]);
  // `token` is there but is a text, not a method, so it isn't offered.
  expect([host.offers('getToken'), host.offers('aliPay'), host.offers('token')]).toEqual([true, false, false]);
  expect(logged).toEqual(['host call "restart": not now']);
  host.calls = undefined;
});

test('secrets are there at once and reach the vault in order; no log tells them', async () => {
  quietly();
  const written: Record<string, string>[] = [];
  let writes = 0;
  const vault: Vault = {
    read: async () => ({ token: 'old' }),
    // Were the three writes to overlap, 'third' would land in `written` before 'first', which
    // waits 10 ms.
    async write(all) {
      // The first takes longest, and the second fails.
      if (!writes++) await new Promise((resolve) => setTimeout(resolve, 10));
      if (writes === 2) throw new Error('disk full');
      written.push(all);
    },
  };
  await secrets.open(Promise.resolve(vault));
  expect([secrets.get('token'), secrets.get('other')]).toEqual(['old', '']);
  secrets.set('token', 'first');
  secrets.set('token', 'second');
  secrets.set('token', 'third');
  expect(secrets.get('token')).toBe('third');
  // 'first' is written although 'third' was set long before, so a write gets the values of its own
  // moment. The failed second one is left out and doesn't hold up the third.
  await vi.waitFor(() => expect(written).toEqual([{ token: 'first' }, { token: 'third' }]));
  expect(logged).toEqual(["secrets can't be stored: disk full"]);
  secrets.remove('token');
  expect(secrets.get('token')).toBe('');
});

// The two places where opening can hang: the vault never comes, or it comes and its `read` never
// answers.
test.each([
  ['store', new Promise<never>(() => {})],
  ['answer of the store', Promise.resolve({ read: () => new Promise<never>(() => {}), write: async () => {} })],
])('the start waits three seconds for the %s, and goes on without it', async (_, opening) => {
  quietly();
  vi.useFakeTimers();
  const opened = secrets.open(opening);
  await vi.advanceTimersByTimeAsync(3000);
  await opened;
  vi.useRealTimers();
  expect(logged).toEqual(['secrets are kept for this run only: their store does not answer']);
});

test('a start that keeps the page busy for longer forgets no secret', async () => {
  vi.useFakeTimers();
  const later = <T>(value: T) => new Promise<T>((resolve) => setTimeout(() => resolve(value), 10));
  // Vault and answer take 10 ms each. The jump of 5000 ms fires the vault's timer, but `read` can
  // start only once promises go on, so its answer needs the further 20 ms.
  const opened = secrets.open(later({ read: () => later({ token: 'mine' }), write: async () => {} }));
  // All that is due comes at once, and no promise goes on before that.
  vi.advanceTimersByTime(5000);
  await vi.advanceTimersByTimeAsync(20);
  await opened;
  vi.useRealTimers();
  expect(secrets.get('token')).toBe('mine');
});

test('a socket carries bytes both ways; a handler taken off hears nothing more', async () => {
  quietly();
  vi.stubGlobal('WebSocket', WebSocket);
  const server = new WebSocketServer({ port: 0 });
  server.on('connection', (socket) => {
    socket.send('a text');
    socket.on('message', (data) => socket.send(data));
  });
  const address = `ws://localhost:${(server.address() as { port: number }).port}`;
  const heard: unknown[] = [];

  const socket = new BinarySocket(address);
  expect(socket.state).toBe('connecting');
  // Too early to send: the 9 is logged as not sent and never comes back in `heard`.
  socket.send(new Uint8Array([9]));
  await new Promise<void>((resolve) => {
    socket.onOpen = resolve;
  });
  expect(socket.state).toBe('open');
  socket.onMessage = (bytes) => {
    heard.push([...bytes]);
    // Throwing on each message shows that the second still arrives after the first has failed.
    throw new Error('bad frame');
  };
  socket.send(new Uint8Array([1, 255]));
  socket.send(new Uint8Array([2]));
  await vi.waitFor(() => expect(heard).toEqual([[1, 255], [2]]));

  socket.onMessage = undefined;
  socket.onClose = () => heard.push('closed');
  // The echo of this 3 may come in before the close; with no handler it leaves nothing in `heard`.
  socket.send(new Uint8Array([3]));
  socket.close();
  await vi.waitFor(() => expect(heard.slice(2)).toEqual(['closed']));
  expect(socket.state).toBe('closed');
  server.close();

  // The constructor doesn't throw on a bad address. Error and close come later, in that order, so
  // handlers set on the next lines still hear them.
  const wrong = new BinarySocket('no address');
  wrong.onError = () => heard.push('error');
  wrong.onClose = () => heard.push('closed');
  await vi.waitFor(() => expect(heard.slice(3)).toEqual(['error', 'closed']));
  expect(logged).toEqual([
    '1 bytes not sent: the connection is connecting',
    'a message that is no block of bytes was dropped',
    'socket message: bad frame',
    'socket message: bad frame',
    '"no address" is no address to connect to',
  ]);
});
