import { useEffect, useRef } from 'react';
import type { DisputeCaseRecord } from '../../../api/safetyTools/disputeCases';
import { isRecord } from '../../../desk-kit/record/formatValue';
import type { Tools } from '../../../desk-kit/tools/useTools';

/** The case that an answer is about, if it is about one. */
const caseIn = (answer: unknown): Partial<DisputeCaseRecord['case']> | undefined => {
  const record = isRecord(answer) ? answer.case : undefined;
  return isRecord(record) ? record : undefined;
};

/** The tools, whose version of the case is the one of the last answer: a worker's own step is no colleague's. */
export function useVersionOfAnswer(tools: Tools): Tools {
  const form = useRef(tools.form);
  useEffect(() => {
    form.current = tools.form;
  });
  const run: Tools['run'] = async (press) => {
    const ended = await tools.run(press);
    const { dispute_id: id, version } = caseIn(ended?.answer) ?? {};
    if (version !== undefined && id === form.current.values.case?.trim()) {
      form.current.set({ ver: String(version) });
    }
    return ended;
  };
  return { ...tools, run };
}
