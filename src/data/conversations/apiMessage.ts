import { decodeText } from '@/utils/decodeText';
import { asList, asObject, asText, compact, type JsonObject } from '@/utils/jsonObject';
import { idNumber, inner, readAs, requiredNumber, shape, textOr } from '@/utils/shape';
import type {
  ChatMessage,
  ChatRole,
  ChoiceAnswer,
  MessageAttachment,
  MessageWidget,
} from './chatMessage';

const MIME_BY_EXTENSION: ReadonlyMap<string, string> = new Map([
  ['pdf', 'application/pdf'],
  ['csv', 'text/csv'],
  ['xls', 'application/vnd.ms-excel'],
  ['xlsx', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'],
  ['ppt', 'application/vnd.ms-powerpoint'],
  ['pptx', 'application/vnd.openxmlformats-officedocument.presentationml.presentation'],
  ['doc', 'application/msword'],
  ['docx', 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'],
  ['txt', 'text/plain'],
  ['md', 'text/markdown'],
  ['png', 'image/png'],
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['gif', 'image/gif'],
  ['webp', 'image/webp'],
  ['heic', 'image/heic'],
]);

/** Options of the translation call, which a server's value must never set. */
const RESERVED_PARAMS: ReadonlySet<string> = new Set([
  'count',
  'defaultValue',
  'defaults',
  'locale',
  'missingBehavior',
  'scope',
  'separator',
]);

const ROLE_BY_SENDER: ReadonlyMap<unknown, ChatRole> = new Map([
  ['student', 'user'],
  ['tutor', 'tutor'],
]);

export function mimeFromFileName(name: string): string | undefined {
  return MIME_BY_EXTENSION.get(name.slice(name.lastIndexOf('.') + 1).toLowerCase());
}

function nameFromUrl(url: string): string {
  const path = url.replace(/[?#].*$/s, '').replace(/^[a-z][\w+.-]*:\/\/[^/]*/i, '');
  const segment = path.split('/').findLast(Boolean) ?? 'file';
  return decodeText(segment);
}

const filled = <Item>(items: Item[]): Item[] | undefined => (items.length > 0 ? items : undefined);

const orderOf = ({ order }: JsonObject) => (typeof order === 'number' ? order : 0);

function partsOf(contents: unknown): JsonObject[] {
  return asList(contents)
    .map(asObject)
    .filter((part) => part !== null)
    .sort((a, b) => orderOf(a) - orderOf(b));
}

/** The notice that a message shows in place of its empty text. */
export function noticeDescriptionKey(contents: unknown): string | undefined {
  const notice = asList(contents)
    .map(asObject)
    .find((part) => part?.type === 'text' && !part.text && asText(part.description_key));
  return asText(notice?.description_key);
}

export function toKeyParams(params: unknown): Record<string, string | number> | undefined {
  if (Array.isArray(params)) return undefined;
  const entries = Object.entries(asObject(params) ?? {}).filter(
    (entry): entry is [string, string | number] =>
      (typeof entry[1] === 'string' || typeof entry[1] === 'number') &&
      !RESERVED_PARAMS.has(entry[0]),
  );
  return entries.length > 0 ? Object.fromEntries(entries) : undefined;
}

function toAttachment(part: JsonObject): MessageAttachment | [] {
  const isImage = part.type === 'image';
  const url = isImage ? part.image : part.type === 'attachment' && part.attachment;
  if (typeof url !== 'string' || !url) return [];
  const derivedName = nameFromUrl(url);
  return compact({
    url,
    name: asText(part.file_name)?.trim() || derivedName,
    mediaType: mimeFromFileName(derivedName) ?? (isImage ? 'image/jpeg' : undefined),
  });
}

/** A widget as a part of a message, or as an event of its own. */
export function toMessageWidget(part: JsonObject): MessageWidget | null {
  const widgetUuid = asText(part.widget_uuid);
  if (!widgetUuid) return null;
  const version = part.widget_version;
  return compact({
    widgetUuid,
    widgetName: asText(part.widget_name) ?? '',
    widgetVersion: typeof version === 'number' ? version : asText(version),
    params: asObject(part.params) ?? undefined,
    order: orderOf(part),
  });
}

function toChoice(value: unknown): ChoiceAnswer | [] {
  const raw = asObject(value);
  if (!raw) return [];
  return compact({
    question: asText(raw.question) ?? '',
    answer: asText(raw.answer) ?? '',
    question_key: asText(raw.question_key),
    answer_key: asText(raw.answer_key),
  });
}

function choicesOf(parts: JsonObject[]): ChoiceAnswer[] {
  for (const { type, params } of parts) {
    const choices = type === 'choices' && asObject(params)?.choices;
    if (Array.isArray(choices)) return choices.flatMap(toChoice);
  }
  return [];
}

const rating = inner(shape({ id: idNumber, type: requiredNumber(), created_at: textOr('') }));

/** A message as the server sends it, in a page or over the socket; null when it has no id. */
export function transformApiMessage(value: unknown): ChatMessage | null {
  const raw = asObject(value);
  const id = asText(raw?.uuid);
  if (!raw || !id) return null;
  const parts = partsOf(raw.contents);
  const conversationId = asText(raw.conversation_uuid) ?? '';

  const separator = parts.find(({ type }) => type === 'session_separator');
  if (separator) {
    const kind = asObject(separator.params)?.kind ?? asObject(raw.message_metadata)?.kind;
    const separatorKind = kind === 'end' ? 'end' : 'start';
    return { id, conversationId, role: 'separator', content: '', separatorKind, feedback: null };
  }

  const text = parts
    .flatMap((part) => (part.type === 'text' && asText(part.text)) || [])
    .join('\n');
  const feedback = readAs(rating, raw.feedback);

  if (raw.sender === 'system') {
    const notice = asList(raw.contents)
      .map(asObject)
      .find((part) => part?.type === 'text');
    return compact<ChatMessage>({
      id,
      conversationId,
      role: 'system',
      content: text,
      titleKey: asText(notice?.title_key) || undefined,
      descriptionKey: asText(notice?.description_key) || undefined,
      keyParams: toKeyParams(notice?.params),
      parentMessageUuid: asText(raw.parent_message_uuid) || undefined,
      feedback,
    });
  }

  const attachments = parts.flatMap(toAttachment);
  const images = attachments.filter(({ mediaType }) => mediaType?.startsWith('image/'));
  const widgets = parts.flatMap((part) => (part.type === 'widget' && toMessageWidget(part)) || []);
  const choices = choicesOf(parts);
  const answers = choices.flatMap(({ answer }) => answer || []).join('\n');
  return compact<ChatMessage>({
    id,
    conversationId,
    role: ROLE_BY_SENDER.get(raw.sender) ?? 'assistant',
    content: text || answers,
    descriptionKey: text ? undefined : noticeDescriptionKey(raw.contents),
    images: filled(images.map(({ url }) => url)),
    attachments: filled(attachments),
    widgets: filled(widgets),
    choices: filled(choices),
    feedback,
  });
}
