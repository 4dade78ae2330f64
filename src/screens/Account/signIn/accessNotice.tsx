import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ButtonGroupContainer, CenteredContent } from '@/components/ui/buttonLayout';
import { Flow } from '@/components/ui/flow';
import type { IconComponent } from '@/components/ui/icon';
import { IconBadge } from '@/components/ui/iconBadge';
import { ScrollView } from '@/components/ui/scrollView';

interface AccessNoticeProps {
  icon: IconComponent;
  title: string;
  description: string;
  testID?: string;
  /** The buttons: the only ways on. */
  children: ReactNode;
}

/** The page of a student who can't use the app. */
export function AccessNotice({ icon, title, description, testID, children }: AccessNoticeProps) {
  return (
    <Flow>
      <Flow.Container>
        <Flow.Content>
          <ScrollView contentContainerClassName="grow">
            <CenteredContent>
              <View testID={testID} className="w-full gap-2 py-4">
                <IconBadge as={icon} />
                <Flow.Title centered>{title}</Flow.Title>
                <Flow.Subtitle centered>{description}</Flow.Subtitle>
                <ButtonGroupContainer>{children}</ButtonGroupContainer>
              </View>
            </CenteredContent>
          </ScrollView>
        </Flow.Content>
      </Flow.Container>
    </Flow>
  );
}
