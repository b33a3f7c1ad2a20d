/*
 * Draws a table of buttons: one example for each state, and in it the same state in the three
 * variants. A last example puts a long label into a narrow place.
 */
import { Button, type ButtonProps } from '../../src/components/Button';
import { Row, Stack } from '../../src/layout/Arrange';
import { Example } from '../Example';
import { LONG_TEXT, nothing } from '../samples';

const VARIANTS = ['primary', 'secondary', 'danger'] as const;

/**
 * The props are spread after variant and onPress, so an entry naming either of these would win
 * over them. The title is also the React key and must stay unique.
 */
const STATES: [title: string, props: ButtonProps][] = [
  ['Ready', {}],
  ['Disabled', { disabled: true }],
  ['Busy', { loading: true }],
  ['With icons', { icon: 'location', trailingIcon: 'chevron-right' }],
  ['Small', { size: 'sm' }],
  ['Large', { size: 'lg' }],
  ['As wide as its place', { block: true }],
];

export const Buttons = () => (
  <Stack>
    {STATES.map(([title, props]) => (
      <Example key={title} title={title}>
        <Row wrap>
          {VARIANTS.map((variant) => (
            <Button key={variant} variant={variant} onPress={nothing} {...props}>
              {variant === 'danger' ? 'Cancel order' : 'Save changes'}
            </Button>
          ))}
        </Row>
      </Example>
    ))}
    <Example title="Narrow, with a long label" width={200}>
      <Button icon="check">{LONG_TEXT}</Button>
    </Example>
  </Stack>
);
