import { Refusal } from '../Api';
import type { MessageCentre } from '../messages/notifications';
import type { User } from '../people/people';
import { rowOf } from '../rows';
import { announcedToDos, firstToDos } from './seed';
import { partOf, type ToDo } from './ToDo';

/** The to-dos of all users. Those of one user are made when they are first asked for. */
export class ToDoBook {
  private readonly all = new Map<string, ToDo>();
  /** Also the ids of deleted ones, so that their notifications don't bring them back. */
  private readonly knownIds = new Set<string>();

  constructor(private readonly messages: MessageCentre) {}

  /** What the user has made, or has a part in. */
  of(user: User): ToDo[] {
    for (const toDo of [...announcedToDos(user, this.messages), ...firstToDos(user)]) this.add(toDo);
    const own = [...this.all.values()].filter(toDo => toDo.creatorId === user.id || partOf(toDo, user.id));
    for (const { work, executors } of own) {
      const isApproved = work?.businessData && this.messages.isApproved(JSON.parse(work.businessData).taskId);
      if (isApproved) for (const one of executors) one.isDone = true;
    }
    return own;
  }

  find = (user: User, id: string | undefined) => rowOf(this.of(user), id);

  findToChange(user: User, id: string | undefined) {
    const toDo = this.find(user, id);
    if (toDo.creatorId !== user.id) throw new Refusal(403, '只有发起人可以修改或删除');
    return toDo;
  }

  add(toDo: ToDo) {
    if (!this.knownIds.has(toDo.id)) this.all.set(toDo.id, toDo);
    this.knownIds.add(toDo.id);
  }

  remove = ({ id }: ToDo) => this.all.delete(id);
}
