import { fetchText, guarded, log, post } from '#engine';

const FORM = { 'Content-Type': 'application/x-www-form-urlencoded' };
const PATIENCE_MILLISECONDS = 8000;

export enum HttpCode {
  KCONNECTFAIL = 10000,
  KFAIL = 10001,
  KTIMEOUT = 10002,
  KError = 10003,
}

function read(answer: Awaited<ReturnType<typeof fetchText>>): unknown {
  if (answer === 'too late') return { code: HttpCode.KTIMEOUT, message: '请求超时' };
  if (answer.status < 200 || answer.status >= 400) return { code: HttpCode.KFAIL, message: '请求失败' };
  if (!answer.text) return { code: HttpCode.KError, message: '返回数据不存在' };
  try {
    return JSON.parse(answer.text);
  } catch {
    return { code: HttpCode.KError, message: '数据处理出错' };
  }
}

/** What the client says to web servers. */
export class HttpMgr {
  /** Sends a record and reads no answer. The other end takes the JSON as it is, without the encoding of forms. */
  static post(address: string, _: unknown, record: object, headers?: Record<string, string>) {
    const body = `data=${JSON.stringify(record)}`;
    log.info(`error 请求${body}`);
    post(address, body, { ...headers, ...FORM });
  }

  /** Answers once: with the parsed JSON, or with `{ code, message }`. */
  static get(address: string, callback: (answer: unknown) => void) {
    fetchText(address, FORM, PATIENCE_MILLISECONDS).then((answer) =>
      guarded('answer of a web server', callback, undefined, read(answer)),
    );
  }

  static encodeFormData(record: object = {}): string {
    const encode = (part: unknown) => encodeURIComponent(String(part).replace('%20', '+'));
    return Object.entries(record)
      .filter(([, value]) => typeof value !== 'function')
      .map((pair) => pair.map(encode).join('='))
      .join('&');
  }
}
