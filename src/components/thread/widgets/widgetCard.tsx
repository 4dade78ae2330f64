import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import type { MessageWidget } from '@/data/conversations/chatMessage';
import { adaptWidget, type WidgetView } from '@/data/conversations/tutorAnswer';
import { AnnotationChips } from './annotationChips';
import { CarouselBody } from './carouselBody';
import { SingleImageBody } from './singleImageBody';
import { ReportedBody, StatusBody } from './stateBodies';
import { VideoBody } from './videoBody';
import { useWidgetAnnouncements } from './widgetAnnouncements';
import { useWidgetLabels, type WidgetLabels } from './widgetLabels';

/** Holds on to what it showed last when an update makes no sense. */
export function useWidgetView(params: MessageWidget['params']): WidgetView {
  const view = useMemo(() => adaptWidget(params), [params]);
  const [lastGood, setLastGood] = useState(view);
  if (view.state === 'unknown') return lastGood;
  if (view !== lastGood) setLastGood(view);
  return view;
}

interface WidgetCardProps {
  widget: MessageWidget;
  onImagePress?: (url: string) => void;
  zoomImages?: boolean;
}

/** How far a human tutor is with a question, and the solution. */
export function WidgetCard({ widget, onImagePress, zoomImages = false }: WidgetCardProps) {
  const labels = useWidgetLabels();
  const view = useWidgetView(widget.params);
  useWidgetAnnouncements(view, labels, widget.widgetUuid);
  if (view.state === 'unknown') return null;

  const answer = view.state === 'answered' ? view.data : null;
  return (
    <View
      testID={TestIDs.chat.nativeTimeline.widget.root}
      className="border-border bg-card w-full gap-3 overflow-hidden rounded-lg border p-3"
    >
      <Text role="heading" className="leading-6 font-semibold">
        {answer?.title || labels.title}
      </Text>
      <Body view={view} labels={labels} onImagePress={onImagePress} zoom={zoomImages} />
      <AnnotationChips annotations={answer?.annotations} />
    </View>
  );
}

interface BodyProps {
  view: WidgetView;
  labels: WidgetLabels;
  onImagePress?: (url: string) => void;
  zoom: boolean;
}

function Body({ view, labels, ...images }: BodyProps) {
  if (view.state === 'reported') return <ReportedBody reason={view.reason} labels={labels} />;
  if (view.state !== 'answered') {
    return view.state === 'unknown' ? null : <StatusBody label={labels[view.state]} />;
  }
  if (view.data.kind === 'video') return <VideoBody data={view.data} labels={labels} />;
  const Images = view.data.imageUrls.length > 1 ? CarouselBody : SingleImageBody;
  return <Images data={view.data} labels={labels} {...images} />;
}
