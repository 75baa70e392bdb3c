import { useState } from 'react';
import { Api } from '../../../core/request';
import { displayAadhaar } from '../../../core/text/masks';
import { RowAction } from '../../../ui/buttons';
import { FactLine } from '../../../ui/facts';
import { ALL_BUT_LETTERS_AND_DIGITS } from '../../../ui/search';
import { TaskList } from '../../lists/TaskList';
import { TaskRow } from '../../lists/TaskRow';
import { useTasks } from '../../lists/useTasks';
import type { ChildParentTask } from './answer';
import { FatherGuardianAadhaarVerify } from './FatherGuardianAadhaarVerify';

const LONGEST_NAME = 16;

const shortened = (name: string) => (name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME)}...` : name);

export function FatherGuardianList() {
  const tasks = useTasks<ChildParentTask>(Api.GET_CHILD_PARENT_LIST, { emptiesOnFault: true });
  const [open, setOpen] = useState<ChildParentTask>();

  const close = () => {
    setOpen(undefined);
    void tasks.reload();
  };

  return (
    <TaskList
      title="Identify Father/Guardian Aadhaar"
      tasks={tasks}
      placeholder="Search by name/aadhaar number"
      search={{ fields: ['name', 'aadhar_number'], refused: ALL_BUT_LETTERS_AND_DIGITS, clearsOnFocus: true }}
      row={task => (
        <TaskRow record={task} right={<RowAction icon="account-edit-outline" text="Update" onPress={() => setOpen(task)} />}>
          <FactLine asWritten label="Father/Guardian" value={shortened(task.parent_name ?? '')} />
          <FactLine asWritten label="Aadhaar No." value={displayAadhaar(task.aadhar_number)} />
        </TaskRow>
      )}
      praises
      emptyText="You don’t have any pending task"
    >
      {open && <FatherGuardianAadhaarVerify details={open} onClose={close} />}
    </TaskList>
  );
}
