/** The phone has nothing to prepare. */
export {};
