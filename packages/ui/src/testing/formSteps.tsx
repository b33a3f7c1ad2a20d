import { render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import type { FormFields, FormValues } from '../onboarding/form/formValues';
import { useValues } from '../onboarding/form/useValues';

interface Props {
  draw: (form: FormFields) => ReactNode;
  initial: FormValues;
  onDrawn: (values: FormValues) => void;
}

function Form({ draw, initial, onDrawn }: Props) {
  const { values, set } = useValues(initial);
  onDrawn(values);
  return draw({ values, set });
}

/** Shows fields of the onboarding kit in a form; gives a way to ask what it holds. */
export function showForm(draw: Props['draw'], initial: FormValues = {}) {
  let current = initial;
  const note = (values: FormValues) => {
    current = values;
  };
  render(<Form draw={draw} initial={initial} onDrawn={note} />);
  return () => current;
}
