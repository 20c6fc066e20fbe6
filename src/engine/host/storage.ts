import { log } from '../core/log.ts';

/** The part of a browser's storage that is needed. */
export type TextArea = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

function memoryArea(): TextArea {
  const texts = new Map<string, string>();
  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => void texts.set(key, text),
    removeItem: (key) => void texts.delete(key),
  };
}

let area = memoryArea();

/** Where texts rest between runs; without an argument an empty area that lasts as long as the run. */
export const setStorageArea = (to: TextArea = memoryArea()) => {
  area = to;
};

/** Texts that stay on this device. */
export const storage = {
  /** The stored text; "" when there is none. */
  get: (key: string): string => area.getItem(key) ?? '',
  set(key: string, text: string) {
    try {
      area.setItem(key, text);
    } catch (error) {
      log.error(`"${key}" can't be stored`, error);
    }
  },
  remove: (key: string) => area.removeItem(key),
};
