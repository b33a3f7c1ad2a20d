import type { SentForm } from './sentForm';

/** Several forms that one write sends, such as one whose fields begin afresh with what is chosen in another. */
export function sentTogether(first: SentForm, ...others: readonly SentForm[]): SentForm {
  const forms = [first, ...others];
  const lives = forms.map(({ life }) => life);
  return {
    complete: forms.every(({ complete }) => complete),
    changed: forms.some(({ changed }) => changed),
    isSent: forms.every(({ isSent }) => isSent),
    edits: forms.some(({ edits }) => edits),
    record: first.record,
    seenOf: (read) =>
      forms
        .flatMap((form) => form.seenOf(read) ?? [])
        .reduce<ReturnType<SentForm['seenOf']>>(
          (earliest, one) => (earliest && earliest.readAt <= one.readAt ? earliest : one),
          undefined,
        ),
    looked: () => {
      for (const form of forms) form.looked();
    },
    reviewed: () => {
      for (const form of forms) form.reviewed();
    },
    sent: () => {
      for (const form of forms) form.sent();
    },
    life: {
      ...first.life,
      sentBy: (...write) => {
        const ends = lives.map((life) => life.sentBy(...write));
        return () => {
          for (const end of ends) end();
        };
      },
      lostAnswer: () => {
        for (const life of lives) life.lostAnswer();
      },
      mayHaveArrived: () => lives.filter((life) => life.mayHaveArrived()).length === lives.length,
      refusedFor: (record) => {
        for (const life of lives) life.refusedFor(record);
      },
    },
  };
}
