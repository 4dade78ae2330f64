import { asList, asObject, asText } from '@/utils/jsonObject';

type AnswerFrame = { title?: string; alt?: string; annotations?: string[] };
export type VideoAnswer = AnswerFrame & { kind: 'video'; videoUrl: string; posterUrl?: string };
export type ImageAnswer = AnswerFrame & { kind: 'image'; imageUrls: string[] };

/** What a human tutor's answer shows at the moment; "unknown" shows nothing. */
export type WidgetView =
  | { state: 'searching' | 'solving' | 'unknown' }
  | { state: 'answered'; data: VideoAnswer | ImageAnswer }
  | { state: 'reported'; reason: string };

const UNKNOWN: WidgetView = { state: 'unknown' };

const texts = (value: unknown) => asList(value).flatMap((item) => asText(item) || []);

function adaptAnswer(value: unknown): WidgetView {
  const data = asObject(value);
  if (!data) return UNKNOWN;
  const frame = {
    title: asText(data.title),
    alt: asText(data.alt),
    annotations: Array.isArray(data.annotations) ? texts(data.annotations) : undefined,
  };
  if (data.kind === 'video') {
    const videoUrl = asText(data.video_url);
    if (!videoUrl) return UNKNOWN;
    const posterUrl = asText(data.poster_url);
    return { state: 'answered', data: { kind: 'video', videoUrl, posterUrl, ...frame } };
  }
  const imageUrls = texts(data.image_urls);
  if (imageUrls.length === 0) return UNKNOWN;
  return { state: 'answered', data: { kind: 'image', imageUrls, ...frame } };
}

export function adaptWidget(value: unknown): WidgetView {
  const params = asObject(value);
  switch (params?.state) {
    case 'searching':
    case 'solving':
      return { state: params.state };
    case 'answered':
      return adaptAnswer(params.data);
    case 'reported': {
      const reason = asText(asObject(params.report_data)?.reason);
      return reason ? { state: 'reported', reason } : UNKNOWN;
    }
    default:
      return UNKNOWN;
  }
}
