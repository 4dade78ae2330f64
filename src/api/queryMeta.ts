/** What a query or mutation says of itself in its `meta`. */
type OwnMeta = {
  /** Its feature reports failures by itself. */
  reportsOwnErrors?: boolean;
};

/** Comes with `...kept` (`api/queryPersistence`) alone, which also sets the lifetime that it needs. */
export type KeptMark = true & { readonly comesWith: 'kept' };

type KeptMeta = {
  /** The last answer is kept on the device and shown at the next start. */
  isKept: KeptMark;
  /** It also stays when reading it again has failed, and however old it is. */
  outlivesFailure?: boolean;
};

type QueryMeta = OwnMeta & {
  /** What the server answers may change with the session's tokens. */
  followsTokens?: boolean;
} & (KeptMeta | { [Field in keyof KeptMeta]?: never });

declare module '@tanstack/react-query' {
  interface Register {
    queryMeta: QueryMeta;
    mutationMeta: OwnMeta;
  }
}
