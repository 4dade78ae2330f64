/** What a query or mutation says of itself in its `meta`. */
type OwnMeta = {
  /** Its feature reports failures by itself. */
  reportsOwnErrors?: boolean;
  [other: string]: unknown;
};

type QueryMeta = OwnMeta & {
  /** The last answer is kept on the device and shown at the next start. */
  isKept?: boolean;
  /** A kept answer also stays when reading it again has failed. */
  outlivesFailure?: boolean;
  /** What the server answers may change with the session's tokens. */
  followsTokens?: boolean;
};

declare module '@tanstack/react-query' {
  interface Register {
    queryMeta: QueryMeta;
    mutationMeta: OwnMeta;
  }
}
