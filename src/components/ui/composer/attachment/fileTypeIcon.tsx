/*
 * Finds the type of a file and draws it as a coloured page with the extension in white, or as a
 * grey page with lines when the type is unknown. One table feeds two maps: the extension is looked
 * up first, and the media type only when that finds nothing. The letters are placed as outlines by
 * their widths, so no font is involved.
 */
import Svg, { Path } from 'react-native-svg';
import { LETTERS } from './letters';

const RED = '#D92D20';
const GREEN = '#079455';
const ORANGE = '#E62E05';
const BLUE = '#155EEF';
const GREY = '#343A3E';

/**
 * The shared start of three media types in the table; each entry adds its own ending.
 */
const OFFICE = 'application/vnd.openxmlformats-officedocument';

interface FileType {
  extension: string;
  mediaType: string;
  color: string;
}

/**
 * The extension is also the text on the page, in capitals. A new entry needs those letters in
 * LETTERS, since a missing one is left out without an error.
 */
const FILE_TYPES: FileType[] = [
  { extension: 'pdf', mediaType: 'application/pdf', color: RED },
  { extension: 'csv', mediaType: 'text/csv', color: GREEN },
  { extension: 'xls', mediaType: 'application/vnd.ms-excel', color: GREEN },
  { extension: 'xlsx', mediaType: `${OFFICE}.spreadsheetml.sheet`, color: GREEN },
  { extension: 'ppt', mediaType: 'application/vnd.ms-powerpoint', color: ORANGE },
  { extension: 'pptx', mediaType: `${OFFICE}.presentationml.presentation`, color: ORANGE },
  { extension: 'doc', mediaType: 'application/msword', color: BLUE },
  { extension: 'docx', mediaType: `${OFFICE}.wordprocessingml.document`, color: BLUE },
  { extension: 'txt', mediaType: 'text/plain', color: GREY },
  { extension: 'md', mediaType: 'text/markdown', color: GREY },
];

const FILE_ICON_BY_EXTENSION = new Map(FILE_TYPES.map((type) => [type.extension, type]));
/**
 * For "backup.tar.gz" sent as text/csv, "gz" is not a known extension, so this map gives csv. The
 * match is exact: a media type with a charset behind it finds nothing.
 */
const FILE_ICON_BY_MEDIA_TYPE = new Map(FILE_TYPES.map((type) => [type.mediaType, type]));

/** A name without a dot counts as an extension. */
export const fileTypeOf = (name: string, mediaType = ''): FileType | undefined =>
  FILE_ICON_BY_EXTENSION.get(name.slice(name.lastIndexOf('.') + 1).toLowerCase()) ??
  FILE_ICON_BY_MEDIA_TYPE.get(mediaType);

/**
 * The page spans 4 to 36 in a box 40 wide, so its middle is at 20, where the letters are centred.
 */
const SHEET =
  'M9.5 0H24L36 12V34.5A5.5 5.5 0 0 1 30.5 40H9.5A5.5 5.5 0 0 1 4 34.5V5.5A5.5 5.5 0 0 1 9.5 0Z';
const FLAP = 'M24 0V8A4 4 0 0 0 28 12H36Z';

/** A page with a folded corner and three lines of text. */
const PLAIN_PAGE =
  'M1.5 0H10L14.5 4.5V13.5A2.5 2.5 0 0 1 12 16H4A2.5 2.5 0 0 1 1.5 13.5Z' +
  'M3 1.5V13.5A1 1 0 0 0 4 14.5H12A1 1 0 0 0 13 13.5V6H8.5V1.5ZM10 2.1V4.5H12.4Z' +
  'M4.5 5H6.6V6.25H4.5ZM4.5 8H11.6V9.25H4.5ZM4.5 11H11.6V12.25H4.5Z';

/** Outlines, not text: they are the same in every language and font size. */
function drawLetters(label: string) {
  const letters = [...label].flatMap((letter) => LETTERS[letter] ?? []);
  // Half of the total width goes to the left of the middle. Letters 6, 7 and 5 wide add up to 18,
  // so they start at 11, 17 and 24.
  let left = 20 - letters.reduce((sum, { width }) => sum + width, 0) / 2;
  return letters.map(({ width, outline }) => {
    // The position serves as the key because a letter can occur twice, as in PPT.
    const letter = <Path key={left} d={outline} fill="#fff" transform={`translate(${left} 32)`} />;
    left += width;
    return letter;
  });
}

interface FileTypeIconProps {
  name: string;
  mediaType?: string;
  size: number;
}

/** Stands for a file's type. */
export function FileTypeIcon({ name, mediaType, size }: FileTypeIconProps) {
  const type = fileTypeOf(name, mediaType);
  if (!type) {
    return (
      <Svg width={size} height={size} viewBox="0 0 16 16">
        <Path d={PLAIN_PAGE} fill="#666" fillRule="evenodd" />
      </Svg>
    );
  }
  return (
    <Svg width={size} height={size} viewBox="0 0 40 40">
      <Path d={SHEET} fill={type.color} />
      {drawLetters(type.extension.toUpperCase())}
      <Path d={FLAP} fill="#fff" fillOpacity={0.3} />
    </Svg>
  );
}
