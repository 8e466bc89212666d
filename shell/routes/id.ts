/** An id of the server's: a number in its records, but a text in links that come from outside. */
export type Id = string | number;
