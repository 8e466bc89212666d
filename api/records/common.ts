/** An id: usually a number in the server's answers, and a text in paths and in links from outside. */
export type Id = string | number;

/** Asks for one page of a list. */
export interface PageRequest {
  /** Counted from 0. */
  pageNum?: number;
  pageSize?: number;
}

interface Sort {
  empty?: boolean;
  sorted?: boolean;
  unsorted?: boolean;
}

interface Paged<Row> {
  content: Row[];
  empty?: boolean;
  first?: boolean;
  last?: boolean;
  /** Counted from 0. */
  number?: number;
  numberOfElements?: number;
  size?: number;
  sort?: Sort;
  totalElements?: number;
  totalPages?: number;
}

/** One page of a list. */
export interface PageResult<Row> extends Paged<Row> {
  pageable?: {
    offset?: number;
    pageNumber?: number;
    pageSize?: number;
    paged?: boolean;
    unpaged?: boolean;
    sort?: Sort;
  };
}

/** One page of a list, as some of the server's services send it. */
export interface MicroServicePage<Row> extends Paged<Row> {
  total?: number;
}
