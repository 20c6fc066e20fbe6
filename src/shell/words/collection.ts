/** The collection: what stands fixed in its windows. */
export const collection = {
  book_new: '查看新获得',
  book_owned: '已拥有',
  book_notOwned: '未拥有',
};
