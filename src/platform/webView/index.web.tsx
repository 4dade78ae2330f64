import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { files } from '@/platform/files';
import { probe } from './probe';
import type { WebViewProps } from './types';

export type { WebViewProps } from './types';

const PERMITTED =
  'allow-scripts allow-forms allow-popups allow-downloads allow-top-navigation-to-custom-protocols';

/** A file that the browser saves never ends the frame's load, and nothing tells that it is one. */
const SAVED_AFTER_MS = 3000;

/** A page of the app's own origin must not reach the app's storage through the frame. */
const sandboxFor = (address: string) =>
  new URL(address).origin === location.origin ? PERMITTED : `${PERMITTED} allow-same-origin`;

/** Anything else, a script above all, would run as part of the app. */
const canBeFramed = (address: string) => /^(https?|blob):/i.test(address);

export function WebView(props: WebViewProps) {
  const { source, startInLoadingState, renderLoading, style, testID } = props;
  const address = files.displayAddress(source.uri);
  const [framed, setFramed] = useState<string>();
  const [loaded, setLoaded] = useState<string>();

  const start = useEffectEvent(async (url: string, signal: AbortSignal) => {
    const event = { nativeEvent: { url } };
    props.onLoadStart?.(event);
    const answer = canBeFramed(url)
      ? await probe(url, signal)
      : { reached: false as const, description: 'This address can not be shown' };
    if (signal.aborted) return;
    if (!answer.reached) {
      setLoaded(url);
      props.onError?.({ nativeEvent: { url, description: answer.description } });
      props.onLoadEnd?.(event);
      return;
    }
    if (answer.status !== undefined && answer.status >= 400) {
      props.onHttpError?.({ nativeEvent: { url, statusCode: answer.status } });
    }
    setFramed(url);
  });

  useEffect(() => {
    const leaving = new AbortController();
    start(address, leaving.signal);
    return () => leaving.abort();
  }, [address]);

  const onLoad = () => {
    const event = { nativeEvent: { url: address } };
    setLoaded(address);
    props.onNavigationStateChange?.({ url: address });
    props.onLoad?.(event);
    props.onLoadEnd?.(event);
  };

  const isFraming = framed === address && loaded !== address;
  useEffect(() => {
    if (!isFraming) return;
    // Only the view's own cover goes: the page may hang, and nothing says that it has loaded.
    const timer = setTimeout(() => setLoaded(address), SAVED_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isFraming, address]);

  return (
    <View style={[{ flex: 1 }, style]} testID={testID}>
      {framed === address ? (
        <iframe
          title={source.uri}
          src={address}
          sandbox={sandboxFor(address)}
          onLoad={onLoad}
          className="h-full w-full grow border-0 bg-white"
        />
      ) : null}
      {startInLoadingState && loaded !== address ? renderLoading?.() : null}
    </View>
  );
}
