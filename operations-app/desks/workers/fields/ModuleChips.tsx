import { Row } from '@vemora/ui';
import type { OperationsModule } from '../../../api/vocabulary';
import { CheckChip } from '../../../desk-kit/form/CheckChip';
import { moduleLabel } from '../placement';

interface Props {
  /** Those that aren't among the options stay. */
  value: readonly OperationsModule[];
  options: readonly OperationsModule[];
  onValueChange: (modules: OperationsModule[]) => void;
  disabled?: boolean;
}

export const ModuleChips = ({ value, options, onValueChange, disabled }: Props) => (
  <Row wrap gap={2}>
    {options.map((module) => {
      const chosen = value.includes(module);
      return (
        <CheckChip
          key={module}
          filled
          label={moduleLabel(module)}
          checked={chosen}
          disabled={disabled}
          onToggle={() =>
            onValueChange(chosen ? value.filter((one) => one !== module) : [...value, module])
          }
        />
      );
    })}
  </Row>
);
