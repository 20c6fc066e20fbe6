import { addTo, indexBy } from './maps.ts';

type Book = { readonly Id: number; readonly page: number; readonly QuestIds?: number[] };

/** The books of a collection, found by what they list, by quest and by page. */
export class CollectionBooks<Row extends Book> {
  private readonly byId: Map<number, Row>;
  private readonly byMember = new Map<number, number[]>();
  private readonly membersByQuest = new Map<number, number[][]>();
  /** All that some book lists. */
  readonly members = new Set<number>();
  /** Ids of the books on each page. */
  readonly pages = new Map<number, number[]>();

  constructor(books: readonly Row[], membersOf: (book: Row) => number[] | undefined) {
    this.byId = indexBy(books, 'Id');
    for (const book of books) {
      const members = membersOf(book) ?? [];
      for (const id of members) {
        addTo(this.byMember, id, book.Id);
        this.members.add(id);
      }
      for (const quest of book.QuestIds ?? []) addTo(this.membersByQuest, quest, members);
      addTo(this.pages, book.page, book.Id);
    }
  }

  get(id: number): Row | undefined {
    return this.byId.get(id);
  }
  booksWith(member: number): number[] | undefined {
    return this.byMember.get(member);
  }
  /** The lists of all books that reward a quest. */
  listsOfQuest(quest: number): number[][] | undefined {
    return this.membersByQuest.get(quest);
  }
}
