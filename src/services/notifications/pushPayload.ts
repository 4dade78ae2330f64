import {
  HOME_DESTINATION,
  type PushDestination,
  type RouteDestination,
  type RoutePattern,
  SUPPORT_DESTINATION,
} from '@/services/links/destination';

export type CampaignLink =
  { kind: 'invite'; code: string } | { kind: 'route'; destination: RouteDestination };

/** The data of a push or the query of a link. Nothing in it can be trusted to be a text. */
export type PushPayload = Readonly<Record<string, unknown>>;

export const SCHOOL_EXAMS_SECTION = 'school-exams';

const LEARNING_VIDEO_ROUTE = '/learning/[pathId]/[courseId]/[moduleId]/video/[itemId]';

type DestinationRule = {
  pathname: RoutePattern;
  /** Route parameter to the payload key it is read from. All of them must be present. */
  paramKeys?: Record<string, string>;
  fixedParams?: Record<string, string>;
  numericIds?: boolean;
};

const schoolExams: DestinationRule = {
  pathname: '/exam-club',
  fixedParams: { section: SCHOOL_EXAMS_SECTION },
};

const DESTINATION_RULES = new Map<string, DestinationRule>([
  ['ch_detail', { pathname: '/conversation/[id]', paramKeys: { id: 's_id' } }],
  ['inbox', { pathname: '/inbox' }],
  ['qa_camera', { pathname: '/qa/camera' }],
  ['counseling_chat', { pathname: '/coaching/messages' }],
  ['counseling', { pathname: '/coach' }],
  ['live_course', { pathname: '/live-courses' }],
  ['mock_test_club_tab', { pathname: '/exam-club' }],
  ['learning_mock_test_tab', schoolExams],
  ['learning_mock_test_web_results', schoolExams],
  ['t_mock_list', schoolExams],
  ['t_mock', schoolExams],
  ['t_mock_report', schoolExams],
  ['t_mock_group_report', schoolExams],
  ['learning_path', { pathname: '/courses/[pathId]', paramKeys: { pathId: 's_id' } }],
  [
    'learning_course',
    {
      pathname: '/courses/[pathId]/[courseId]',
      paramKeys: { pathId: 'path_id', courseId: 's_id' },
    },
  ],
  [
    'learning_module',
    {
      pathname: '/courses/[pathId]/[courseId]/[moduleId]',
      paramKeys: { pathId: 'path_id', courseId: 'course_id', moduleId: 's_id' },
    },
  ],
  [
    'learning_video',
    {
      pathname: LEARNING_VIDEO_ROUTE,
      paramKeys: {
        pathId: 'path_id',
        courseId: 'course_id',
        moduleId: 'module_id',
        itemId: 's_id',
      },
      numericIds: true,
    },
  ],
]);

const POSITIVE_ID = /^[1-9]\d*$/;

function readText(payload: PushPayload, key: string): string | undefined {
  const value = payload[key];
  if (typeof value !== 'string') return undefined;
  return value.trim() || undefined;
}

function applyRule(rule: DestinationRule, payload: PushPayload): RouteDestination {
  const params: Record<string, string> = { ...rule.fixedParams };
  for (const [param, key] of Object.entries(rule.paramKeys ?? {})) {
    const value = readText(payload, key);
    if (!value || (rule.numericIds && !POSITIVE_ID.test(value))) return HOME_DESTINATION;
    params[param] = value;
  }
  return Object.keys(params).length > 0
    ? { pathname: rule.pathname, params }
    : { pathname: rule.pathname };
}

export function isIntercomPayload(payload: PushPayload): boolean {
  const receiver = readText(payload, 'receiver');
  return (
    readText(payload, 'intercom_push_type') !== undefined &&
    (receiver === undefined || receiver === 'intercom_sdk')
  );
}

export function readIntercomBannerCopy(payload: PushPayload): { title: string; body: string } {
  const firstOf = (...keys: string[]) => {
    for (const key of keys) {
      const value = readText(payload, key);
      if (value) return value;
    }
    return '';
  };
  return {
    title: firstOf('title', 'author_name', 'app_name'),
    body: firstOf('message', 'body'),
  };
}

export function parsePushDestination(payload: PushPayload = {}): PushDestination {
  if (isIntercomPayload(payload)) {
    const conversationId = readText(payload, 'conversation_id') ?? readText(payload, 'icm_cid');
    return conversationId ? { kind: 'support', conversationId } : SUPPORT_DESTINATION;
  }
  const kind = readText(payload, 'p_id');
  if (kind) {
    const rule = DESTINATION_RULES.get(kind);
    return rule ? applyRule(rule, payload) : HOME_DESTINATION;
  }
  const deepLink = readText(payload, 'wzrk_dl');
  if (deepLink && isCampaignUrl(deepLink))
    return parseRouterDestination(parseQueryParams(deepLink));
  return HOME_DESTINATION;
}

/** For callers that can't show the support messenger. */
export function parseRouterDestination(payload: PushPayload = {}): RouteDestination {
  const destination = parsePushDestination(payload);
  return 'kind' in destination ? HOME_DESTINATION : destination;
}

function decodePair(key: string, value: string): [string, string] {
  try {
    return [decodeURIComponent(key), decodeURIComponent(value)];
  } catch {
    return [key, value];
  }
}

export function parseQueryParams(url: string): Record<string, string> {
  const start = url.indexOf('?');
  if (start < 0) return {};
  const [query = ''] = url.slice(start + 1).split('#', 1);
  const pairs = query
    .split('&')
    .filter((piece) => piece !== '')
    .map((piece) => {
      const equals = piece.indexOf('=');
      return equals < 0
        ? decodePair(piece, '')
        : decodePair(piece.slice(0, equals), piece.slice(equals + 1));
    });
  return Object.fromEntries(pairs);
}

function isCampaignUrl(url: string): boolean {
  if (readText(parseQueryParams(url), 'p_id')) return true;
  const [path = ''] = url.split(/[?#]/, 1);
  return path.split('/').includes('open');
}

export function parseCampaignLink(url: string): CampaignLink | undefined {
  if (!isCampaignUrl(url)) return undefined;
  const query = parseQueryParams(url);
  const code = readText(query, 'referral_code');
  if (readText(query, 'p_id') === 'referral_submission' && code) return { kind: 'invite', code };
  return { kind: 'route', destination: parseRouterDestination(query) };
}

/** The page a CRM message asks to open outside the app, if it is one that may be opened there. */
export function readCampaignExternalUrl(
  payload: PushPayload,
  extraSchemes: readonly string[],
): string | undefined {
  if (readText(payload, 'p_id')) return undefined;
  const deepLink = readText(payload, 'wzrk_dl');
  if (!deepLink || isCampaignUrl(deepLink)) return undefined;
  const scheme = /^([a-z][a-z\d+.-]*):/i.exec(deepLink)?.[1]?.toLowerCase();
  if (!scheme) return undefined;
  const allowed =
    scheme === 'https' || extraSchemes.some((extra) => extra.toLowerCase() === scheme);
  return allowed ? deepLink : undefined;
}

/** Where a tap reported by the native layer leads; nothing when something else routes that tap. */
export function resolveNativePushTap(
  payload: PushPayload,
  os: string,
  extraSchemes: readonly string[],
): PushDestination | undefined {
  if ('gcm.message_id' in payload) return undefined;
  if (readText(payload, 'wzrk_dl') && os !== 'ios') return undefined;
  const url = readCampaignExternalUrl(payload, extraSchemes);
  return url ? { kind: 'external', url } : parsePushDestination(payload);
}
