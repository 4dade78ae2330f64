import type { EducationOption } from '@/utils/education/template';
import { ChipSelect } from './chipSelect';

interface OptionSelectProps {
  options: EducationOption[];
  selected?: EducationOption;
  onSelect: (id: number, name: string) => void;
  testIDPrefix: string;
  accessibilityLabel: string;
}

/** One of the choices that the server offers, below one another. */
export function OptionSelect({ options, selected, onSelect, ...props }: OptionSelectProps) {
  return (
    <ChipSelect
      {...props}
      mode="single"
      layout="vertical"
      options={options.map(({ id, name }) => ({ id: String(id), label: name }))}
      selected={selected ? String(selected.id) : ''}
      onSelect={(chipId) => {
        const option = options.find(({ id }) => String(id) === chipId);
        if (option) onSelect(option.id, option.name);
      }}
    />
  );
}
