import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import type { RecordTabProps } from '../common/tabProps';
import { ApplicationList } from './ApplicationList';
import { Workspace } from './Workspace';

/** The job applications: their list, or one of them. */
export function Applications({ openId, onOpen, linkTo }: RecordTabProps) {
  return (
    <ListOrRecord opened={openId} list={<ApplicationList shown={!openId} linkTo={linkTo} />}>
      {openId && <Workspace key={openId} applicationId={openId} onClose={() => onOpen()} />}
    </ListOrRecord>
  );
}
