import { useEffect } from 'react';
import { orDash } from '../words';
import { PageButtons, type PageButtonsProps } from './PageButtons';
import type { Paging } from './useQueue';

export interface PagerProps extends Pick<PageButtonsProps, 'disabled' | 'nextVariant'> {
  of: Paging;
  /** Records on all pages, as the service answered; absent where it doesn't count them. */
  total?: number;
  /** Records on one page. */
  pageSize: number;
  /** Records on this page. Without a total, fewer than a page holds mean that it is the last. */
  rows?: number;
  /** What is counted after the page: "… · 45 orders". Without it the page stands alone. */
  counted?: string;
  /** There are more than `total`: "… · 200+ orders". */
  atLeast?: boolean;
  /** Says only "2 / 5", where there is little room. */
  short?: boolean;
  /** Goes to the last page by itself when this one is no more, because records left the queue. */
  stepsBack?: boolean;
  /** When there is nothing to turn; never on a later page, which leads back. */
  hides?: 'without records' | 'on a single page';
}

const pageCount = (total: number, pageSize: number): number =>
  pageSize > 0 ? Math.max(1, Math.ceil(total / pageSize)) : 1;

export function Pager({
  of: { page, goTo },
  total,
  pageSize,
  rows = 0,
  counted,
  atLeast = false,
  short = false,
  stepsBack = false,
  hides,
  ...buttons
}: PagerProps) {
  const pages = total === undefined ? undefined : pageCount(total, pageSize);
  const last = pages ?? (rows < pageSize ? page : page + 1);
  const gone = stepsBack && page > last;
  useEffect(() => {
    if (gone) goTo(last, true);
  });
  const needless = hides === 'on a single page' ? last <= 1 : hides && !total && !rows;
  if (needless && page <= 1) return null;
  const where = [
    short ? page : `Page ${page}`,
    pages && `${short ? ' / ' : ' of '}${pages}`,
    counted && ` · ${orDash(total)}${atLeast ? '+' : ''} ${counted}`,
  ];
  return (
    <PageButtons
      {...buttons}
      // From a page that is no more, this leads to the rows that are left.
      onPrevious={page > 1 ? () => goTo(Math.min(page - 1, last)) : undefined}
      onNext={page < last ? () => goTo(page + 1) : undefined}
    >
      {where.filter(Boolean).join('')}
    </PageButtons>
  );
}
