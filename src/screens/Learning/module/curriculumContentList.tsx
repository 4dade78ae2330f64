import { Accordion, AccordionItem } from '@/components/ui/accordion';
import type { ConceptTopic } from '../model/contentRows';
import { Topic, type TopicProps } from './topic';

interface CurriculumContentListProps extends Omit<TopicProps, 'topic' | 'index'> {
  data: readonly ConceptTopic[];
  openTopicId: string | null;
  /** Null when the open topic is closed. */
  onOpenTopicChange: (id: string | null) => void;
}

/** The concepts of a module, one of which can be open. */
export function CurriculumContentList({
  data,
  openTopicId,
  onOpenTopicChange,
  ...topicProps
}: CurriculumContentListProps) {
  return (
    <Accordion
      type="single"
      collapsible
      role="group"
      aria-label={topicProps.a11yLabels.list}
      value={openTopicId ?? ''}
      onValueChange={(id) => onOpenTopicChange(id || null)}
    >
      {data.map((topic, index) => (
        <AccordionItem key={topic.id} value={topic.id}>
          <Topic topic={topic} index={index} {...topicProps} />
        </AccordionItem>
      ))}
    </Accordion>
  );
}
