/** How many rows a page has, counted from 0: the last one may have fewer. */
export function itemsOnPage(pageCount: number, page: number, pageSize: number, total: number) {
  return page < pageCount - 1 ? pageSize : total % pageSize || pageSize;
}
