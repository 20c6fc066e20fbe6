import { serveProduct } from '../scripts/product.js';

/** Builds a page as the product is built, and serves it. */
export async function serveBuilt(page = 'index.html') {
  const { server, address } = await serveProduct(page.replace(/\W/g, '-'), { input: page });
  return { server, address: new URL(page, address).href };
}
