import {
  Host,
  SegmentedButton,
  SingleChoiceSegmentedButtonRow,
  Text,
} from '@expo/ui/jetpack-compose';
import { reportSegment, type SegmentedControlProps } from './props';

export { SegmentedControl } from '@expo/ui/community/segmented-control';

/** Segments whose texts stay on one line, for names that the app doesn't choose. */
export function PathSegmentedControl(props: SegmentedControlProps) {
  const { values = [], selectedIndex, enabled = true, appearance, tintColor, style } = props;
  return (
    <Host matchContents={{ vertical: true }} colorScheme={appearance} style={style}>
      <SingleChoiceSegmentedButtonRow>
        {values.map((value, index) => (
          <SegmentedButton
            key={value}
            selected={index === selectedIndex}
            enabled={enabled}
            colors={tintColor ? { activeContainerColor: tintColor } : undefined}
            onClick={() => reportSegment(props, index)}
          >
            <SegmentedButton.Label>
              <Text maxLines={1} softWrap={false} overflow="ellipsis">
                {value}
              </Text>
            </SegmentedButton.Label>
          </SegmentedButton>
        ))}
      </SingleChoiceSegmentedButtonRow>
    </Host>
  );
}
