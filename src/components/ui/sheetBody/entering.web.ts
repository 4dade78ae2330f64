/**
 * None in the browser, where the whole sheet slides up: a view that is about to enter is hidden for
 * a moment, in which a field in it can't take the focus.
 */
export const makeSheetBodyEntering = () => undefined;
