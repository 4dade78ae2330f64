import type { AuthState } from './authStore';

/** Texts that an earlier run of the app has left in its store. */
let mockLeft: Record<string, string> = {};

jest.mock('@/platform/keyValue', () => {
  const open = (name: string) => {
    const texts = new Map(name === 'app-storage' ? Object.entries(mockLeft) : []);
    return {
      getString: (key: string) => texts.get(key),
      set: (key: string, text: string) => texts.set(key, text),
      remove: (key: string) => texts.delete(key),
      getAllKeys: () => [...texts.keys()],
      clearAll: () => texts.clear(),
    };
  };
  return { openKeyValueStore: open, openEncryptedKeyValueStore: open };
});

let mockStartedFrom: string | null | undefined;
let mockTidyUp = () => {};

jest.mock('@/platform/keyValue/windows', () => ({
  windows: {
    ...jest.requireActual('@/platform/keyValue/windows').windows,
    beforeRestart: (tidyUp: () => void) => {
      mockTidyUp = tidyUp;
    },
    restartOthers: () => {
      mockStartedFrom = require('@/utils/storage').appStorage.getItem('auth-storage');
    },
  },
}));

type App = typeof import('./authStore') &
  typeof import('@/api/queryClient') &
  typeof import('@/utils/storage') &
  typeof import('@/api/messageCache') &
  typeof import('@/api/sessionEpoch') &
  typeof import('@/data/videoDock/videoDockStore') &
  typeof import('@/platform/crashReporting/memory');

/** Starts the app with the session that an earlier run has left. */
function start(left?: Partial<AuthState> | string, markers: Record<string, string> = {}): App {
  const text = typeof left === 'string' ? left : JSON.stringify({ state: left ?? {}, version: 0 });
  mockLeft = { ...markers, 'auth-storage': text };
  jest.resetModules();
  return {
    ...require('./authStore'),
    ...require('@/api/queryClient'),
    ...require('@/utils/storage'),
    ...require('@/api/messageCache'),
    ...require('@/api/sessionEpoch'),
    ...require('@/data/videoDock/videoDockStore'),
    ...require('@/platform/crashReporting/memory'),
  };
}

// The first load compiles the whole graph, which may take longer than a test is given.
beforeAll(() => void start(), 60_000);

const settle = () => new Promise((resolve) => setTimeout(resolve, 0));
const reportedReasons = ({ recordedReports }: App) =>
  recordedReports().flatMap((report) => (report.kind === 'message' ? [report.tags?.reason] : []));

const signedIn = { token: 'T', refreshToken: 'R', isAuthenticated: true };
const halfSignedIn = { token: 'T', refreshToken: 'R', isAuthenticated: false };

describe('a start', () => {
  it.each<[string, Partial<AuthState>, string | null]>([
    ['takes a finished session up again', { ...signedIn, pendingProfileRead: true }, null],
    [
      'abandons a code sign-in before its profile read',
      { ...halfSignedIn, pendingProfileRead: true, signUpTailPending: true },
      'otp_profile_read_abandoned',
    ],
    ['resumes the rest of a sign-up', { ...halfSignedIn, signUpTailPending: true }, null],
    ['goes on explaining a blocked account', { ...halfSignedIn, accountState: 'disabled' }, null],
    ['abandons a sign-up without a student', halfSignedIn, 'sign_up_abandoned'],
    ['has nothing to abandon without a token', { pendingProfileRead: true }, null],
  ])('%s', async (_, left, reason) => {
    const app = start(left);
    expect(app.useAuthStore.getState().isHydrated).toBe(true);
    await settle();
    expect(reportedReasons(app)).toEqual(reason ? [reason] : []);
    expect(app.useAuthStore.getState()).toMatchObject(
      reason ? { token: null, refreshToken: null, pendingProfileRead: false } : left,
    );
  });

  it.each(['{"state":{"token":"T"', '"text"', 'null'])(
    'begins signed out and hydrated with the damaged record %s',
    (text) => {
      const { useAuthStore } = start(text);
      expect(useAuthStore.getState()).toMatchObject({ token: null, isHydrated: true });
    },
  );
});

describe('signing in', () => {
  afterEach(() => jest.restoreAllMocks());

  const pair = { access_token: 'T2', refresh_token: 'R2' };

  it.each([
    [{ expires_at: 1000, expires_in: 5 }, 1_000_000],
    [{ expires_in: 5 }, 65_000],
    [{}, null],
  ])('with %j gives the expiry %s', (expiry, expiresAt) => {
    const { useAuthStore } = start();
    jest.spyOn(Date, 'now').mockReturnValue(60_000);
    useAuthStore.getState().setToken({ ...pair, ...expiry });
    expect(useAuthStore.getState()).toMatchObject({ expiresAt, isAuthenticated: false });
  });

  it('takes both kinds of answer', async () => {
    const { useAuthStore } = start();
    const profiles = [{ id: 1 }];
    await useAuthStore.getState().setAuth({ auth_token: 'L', profiles });
    expect(useAuthStore.getState()).toMatchObject({ token: 'L', profiles, isAuthenticated: true });
    await useAuthStore.getState().setAuth(pair);
    expect(useAuthStore.getState()).toMatchObject({ token: 'T2', refreshToken: 'R2', profiles });
  });
});

describe('signing out', () => {
  it('empties what holds the student’s data before anybody learns of it', async () => {
    const app = start({ ...signedIn, accountState: 'inactive' });
    const { useAuthStore, queryClient, appStorage, readMessageCacheEntry } = app;
    queryClient.setQueryData(['user', 'current'], { id: 1 });
    app.msgCacheStorage.setItem('vyo-msg-1', '{}');
    const epoch = app.getSessionEpoch();

    const seen: unknown[] = [];
    useAuthStore.subscribe((state, previous) => {
      if (state.isAuthenticated === previous.isAuthenticated) return;
      seen.push(queryClient.getQueryCache().getAll().length, readMessageCacheEntry('vyo-msg-1'));
    });
    await useAuthStore.getState().clearAuth('user_logout');

    expect(seen).toEqual([0, null]);
    expect(app.getSessionEpoch()).not.toBe(epoch);
    expect(reportedReasons(app)).toEqual([]);
    expect(useAuthStore.getState()).toMatchObject({ token: null, accountState: 'inactive' });
    expect(appStorage.getItem('auth-storage')).not.toContain('"T"');
  });

  it('never lets work of the next session begin with the last one’s token', async () => {
    const { useAuthStore, useVideoDockStore, getSessionEpoch } = start(signedIn);
    const epoch = getSessionEpoch();
    const seen: unknown[] = [];
    // What is on the screen draws itself anew, and reads again, as soon as a store has changed.
    const close = () => queueMicrotask(() => seen.push(getSessionEpoch(), tokenNow()));
    const tokenNow = () => useAuthStore.getState().token;
    useVideoDockStore.setState({ close });

    await useAuthStore.getState().clearAuth('user_logout');
    expect(seen).toEqual([epoch + 1, null]);
  });

  it('ends without tokens although steps on the way fail', async () => {
    const { useAuthStore, queryClient, useVideoDockStore, ...app } = start(signedIn);
    const epoch = app.getSessionEpoch();
    const fail = () => {
      throw new Error('Broken');
    };
    queryClient.cancelQueries = async () => fail();
    queryClient.clear = fail;
    useVideoDockStore.setState({ close: fail });

    await useAuthStore.getState().clearAuth('refresh_rejected');
    expect(useAuthStore.getState()).toMatchObject({
      token: null,
      refreshToken: null,
      isAuthenticated: false,
    });
    expect(app.getSessionEpoch()).toBe(epoch + 1);
  });

  it('keeps a failed write from being tried again in the next student’s name', async () => {
    const { useAuthStore, queryClient } = start(signedIn);
    const mutationFn = jest.fn(() => Promise.reject(new Error('No connection')));
    const write = queryClient
      .getMutationCache()
      .build(queryClient, { mutationFn, retry: 1, retryDelay: 1 })
      .execute(undefined);
    const failure = write.catch((error: unknown) => error);
    await Promise.resolve();
    await useAuthStore.getState().clearAuth('user_logout');
    await failure;
    expect(mutationFn).toHaveBeenCalledTimes(1);
  });
});

describe('another window', () => {
  it('starts anew from the session as it is then', async () => {
    const { useAuthStore } = start();
    await useAuthStore.getState().setAuth({ access_token: 'T', refresh_token: 'R' });
    expect(mockStartedFrom).toContain('"token":"T"');
    await useAuthStore.getState().clearAuth('user_logout');
    expect(mockStartedFrom).toContain('"token":null');
  });

  it.each([
    ['takes along what it has written since the session ended', null, [null, null, null, 'tr']],
    ['leaves the next student’s alone', 'T2', ['sends', 'thread', 'answers', 'tr']],
  ])('%s', (_, token, left) => {
    const app = start(signedIn);
    const { appStorage, studentStorage, msgCacheStorage, QUERY_CACHE_KEY } = app;
    studentStorage.setItem('outbox', 'sends');
    appStorage.setItem('locale-storage', 'tr');

    // The other window removes the list of the student's records too.
    for (const key of ['outbox', 'student-keys']) appStorage.removeItem(key);
    appStorage.setItem('auth-storage', JSON.stringify({ state: { token }, version: 0 }));
    studentStorage.setItem('outbox', 'sends');
    msgCacheStorage.setItem('vyo-msg-1', 'thread');
    appStorage.setItem(QUERY_CACHE_KEY, 'answers');

    mockTidyUp();
    expect([
      appStorage.getItem('outbox'),
      msgCacheStorage.getItem('vyo-msg-1'),
      appStorage.getItem(QUERY_CACHE_KEY),
      appStorage.getItem('locale-storage'),
    ]).toEqual(left);
  });
});
