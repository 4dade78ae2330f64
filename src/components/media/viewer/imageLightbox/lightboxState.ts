import type { Size } from '../mediaGeometry';

/** What the lightbox remembers, also while it is closed. */
export interface LightboxState {
  urlsKey: string;
  /** Names the images and the page that the open dialog was asked to show; null while closed. */
  request: string | null;
  index: number;
  /** Where the list of pages begins when it is built anew. */
  startIndex: number;
  /** Counts how often that was. Not for a closing: the pages stay as they are while they leave. */
  listBuild: number;
  /** Of the current page, in degrees. */
  rotation: number;
  isZoomed: boolean;
  viewport: Size;
  failedPages: ReadonlySet<number>;
  retryCounts: ReadonlyMap<number, number>;
}

export type LightboxAction =
  | { type: 'request'; urlsKey: string; request: string | null; startIndex: number }
  | { type: 'layout'; viewport: Size }
  | { type: 'turnTo'; index: number }
  | { type: 'rotate'; degrees: number }
  | { type: 'zoom'; isZoomed: boolean }
  | { type: 'fail'; index: number }
  | { type: 'retry'; index: number };

export const emptyLightbox: LightboxState = {
  urlsKey: '',
  request: null,
  index: 0,
  startIndex: 0,
  listBuild: 0,
  rotation: 0,
  isZoomed: false,
  viewport: { width: 0, height: 0 },
  failedPages: new Set(),
  retryCounts: new Map(),
};

export const clampPage = (index: number, count: number): number =>
  Math.max(0, Math.min(index, count - 1));

const turnTo = (state: LightboxState, index: number): LightboxState =>
  index === state.index ? state : { ...state, index, rotation: 0 };

export function reduceLightbox(state: LightboxState, action: LightboxAction): LightboxState {
  switch (action.type) {
    case 'request': {
      const { urlsKey, request, startIndex } = action;
      const { viewport, index, listBuild } = state;
      const known =
        urlsKey === state.urlsKey
          ? state
          : { ...emptyLightbox, urlsKey, viewport, index, listBuild };
      const asked = { ...known, request, isZoomed: false };
      return request === null
        ? asked
        : { ...turnTo(asked, startIndex), startIndex, listBuild: listBuild + 1 };
    }
    case 'layout': {
      const { viewport } = action;
      const isSameWidth = viewport.width === state.viewport.width;
      if (isSameWidth && viewport.height === state.viewport.height) return state;
      // Pages of another width are built anew, at the one that shows.
      return isSameWidth
        ? { ...state, viewport }
        : {
            ...state,
            viewport,
            isZoomed: false,
            startIndex: state.index,
            listBuild: state.listBuild + 1,
          };
    }
    case 'turnTo':
      return turnTo(state, action.index);
    case 'rotate':
      return { ...state, rotation: state.rotation + action.degrees };
    case 'zoom':
      return { ...state, isZoomed: action.isZoomed };
    case 'fail':
      return { ...state, failedPages: new Set(state.failedPages).add(action.index) };
    case 'retry': {
      const { index } = action;
      const failedPages = new Set(state.failedPages);
      failedPages.delete(index);
      const retryCounts = new Map(state.retryCounts);
      retryCounts.set(index, (retryCounts.get(index) ?? 0) + 1);
      return { ...state, failedPages, retryCounts };
    }
  }
}
