import { act, renderHook } from '@testing-library/react-native';
import type { ChatMessage } from '@/data/conversations/chatMessage';
import { cacheImage } from '@/platform/imageCache';
import { useWarmStatus, warmStatusOf } from './imageWarmth';
import { buildThreadImages, resolveGallery } from './threadImages';
import { useGalleryImagePrefetch } from './useGalleryImagePrefetch';

jest.mock('@/platform/imageCache', () => ({ cacheImage: jest.fn() }));
const load = jest.mocked(cacheImage);

const message = (fields: Partial<ChatMessage>): ChatMessage => ({
  id: 'm',
  conversationId: 'c',
  role: 'user',
  content: '',
  ...fields,
});

const answer = (order: number, ...urls: string[]) => ({
  widgetUuid: `w${order}`,
  widgetName: 'tutor_answer',
  order,
  params: { state: 'answered', data: { kind: 'image', image_urls: urls } },
});

it('pages through all pictures of a conversation in the order they are shown', () => {
  const messages = [
    message({
      attachments: [
        { url: 'a.jpg', name: 'a', mediaType: 'image/jpeg' },
        { url: 'b.pdf', name: 'b', mediaType: 'application/pdf' },
      ],
      images: ['not-these.jpg'],
    }),
    message({ images: ['c.jpg'], widgets: [answer(2, 'e.jpg'), answer(1, 'd.jpg', 'a.jpg')] }),
  ];
  expect(buildThreadImages(messages)).toEqual(['a.jpg', 'c.jpg', 'd.jpg', 'a.jpg', 'e.jpg']);
  expect(resolveGallery('a.jpg', messages).index).toBe(0);
  expect(resolveGallery('elsewhere.jpg', messages)).toEqual({
    images: ['elsewhere.jpg'],
    index: 0,
  });
});

it('loads each picture once, a few at a time, and a failed one again in the next thread', async () => {
  const urls = [1, 2, 3, 4, 5].map((page) => `https://cdn.example.org/${page}.jpg?signed=${page}`);
  const ends: ((isLoaded: boolean) => void)[] = [];
  load.mockImplementation(
    () => new Promise((resolve, reject) => ends.push((ok) => (ok ? resolve() : reject(Error())))),
  );
  const thread = renderHook(
    (shown: string[]) => {
      useGalleryImagePrefetch(shown);
      return useWarmStatus(urls[4] ?? '');
    },
    { initialProps: urls },
  );
  expect(thread.result.current).toBe('pending');
  expect(load.mock.calls.map(([url]) => url)).toEqual([urls[4], urls[3], urls[2]]);

  await act(async () => ends[0]?.(false));
  expect(thread.result.current).toBe('failed');
  expect(load.mock.lastCall?.[0]).toBe(urls[1]);
  await act(async () => ends[1]?.(true));
  await act(async () => {
    for (const end of ends) end(true);
  });
  expect(warmStatusOf('http://CDN.example.org/1.jpg')).toBe('done');

  thread.rerender([...urls]);
  expect(load).toHaveBeenCalledTimes(5);
  renderHook(() => useGalleryImagePrefetch(urls));
  expect(load).toHaveBeenCalledTimes(6);
});
