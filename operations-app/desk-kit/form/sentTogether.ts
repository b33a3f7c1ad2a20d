import type { SentForm } from './sentForm';

/** Several forms that one write sends, such as one whose fields begin afresh with what is chosen in another. */
export function sentTogether(first: SentForm, ...others: readonly SentForm[]): SentForm {
  const forms = [first, ...others];
  const all =
    <Given extends unknown[]>(call: (form: SentForm) => (...given: Given) => void) =>
    (...given: Given) => {
      for (const form of forms) call(form)(...given);
    };
  return {
    id: forms.map(({ id }) => id).join(' '),
    complete: forms.every(({ complete }) => complete),
    changed: forms.some(({ changed }) => changed),
    isSent: forms.every(({ isSent }) => isSent),
    record: first.record,
    restsOn: all(({ restsOn }) => restsOn),
    began: forms.flatMap(({ began }) => began),
    looked: all(({ looked }) => looked),
    reviewed: all(({ reviewed }) => reviewed),
    keyBy: first.keyBy,
    goesOut: () => {
      const ends = forms.map((form) => form.goesOut());
      return (hasArrived) => {
        for (const end of ends) end(hasArrived);
      };
    },
  };
}
