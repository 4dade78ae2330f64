/** The space between the tiles of a hub, in a row and between rows. */
export const BENTO_GAP = 16;
export const BENTO_TILE_HEIGHT = 304;

/** The width of the card area, without the page's padding, from which tiles stand in columns. */
export const BENTO_TWO_COLUMNS_FROM = 512;
export const BENTO_SIX_COLUMNS_FROM = 896;
