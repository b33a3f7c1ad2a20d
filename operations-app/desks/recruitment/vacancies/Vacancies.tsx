import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import type { RecordTabProps } from '../common/tabProps';
import { recruitmentVacancies } from '../queries';
import { Editor } from './Editor';
import { VacancyDetailView } from './VacancyDetailView';
import { VacancyList } from './VacancyList';

/** Stands in the address in place of an id, so that going back leads to the list. */
const NEW = 'new';

/** The platform's job vacancies: their list, one of them, or a new one. */
export function Vacancies({ openId, onOpen, linkTo, initialStatus }: RecordTabProps) {
  const [filters, setFilters] = useState({ status: initialStatus, q: '' });
  const list = useQuery(recruitmentVacancies(filters.status, filters.q));
  // The editor's choices come with the list.
  const options = list.data?.options;

  if (openId === NEW && options && list.data?.can.create) {
    return (
      <Editor
        options={options}
        onClose={() => onOpen()}
        onSaved={({ vacancy }) => onOpen(vacancy.vacancyId)}
      />
    );
  }
  if (openId && options) {
    return (
      <VacancyDetailView
        key={openId}
        vacancyId={openId}
        options={options}
        onClose={() => onOpen()}
      />
    );
  }
  return (
    <VacancyList
      of={list}
      filters={filters}
      onFilter={(changes) => setFilters({ ...filters, ...changes })}
      onWrite={() => onOpen(NEW)}
      linkTo={linkTo}
    />
  );
}
