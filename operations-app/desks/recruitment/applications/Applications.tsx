import { useState } from 'react';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import type { RecordTabProps } from '../common/tabProps';
import { ApplicationList } from './ApplicationList';
import { startFilters } from './applicationFilters';
import { Workspace } from './Workspace';

/** The job applications: their list, or one of them. */
export function Applications({ openId, onOpen, linkTo, initialStatus }: RecordTabProps) {
  const [filters, setFilters] = useState(() => startFilters(initialStatus));
  return (
    <ListOrRecord
      opened={openId}
      list={
        <ApplicationList shown={!openId} filters={filters} onFilter={setFilters} linkTo={linkTo} />
      }
    >
      {openId && <Workspace key={openId} applicationId={openId} onClose={() => onOpen()} />}
    </ListOrRecord>
  );
}
