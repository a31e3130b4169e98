import { showError } from '#/core/http/handleError';
import { notice } from '#/core/notices';
import { signedInUser } from '#/core/session/signedInUser';
import { getMasterOrgAndDepartment, loadDepartmentsOfUser, showDepartment } from '#/kit/choices/departments';
import { busyHere } from '#/kit/load/busyHere';
import type { IdentityUsersDepartmentResponseModel } from '#/records/departments';

/** The keys under which a document keeps its handler. They differ by kind. */
interface HandlerKeys<Key extends string> {
  userId: Key;
  userName: Key;
  departmentId: Key;
  departmentName: Key;
}

/** `departmentNo` is the code of the department. It is not sent, but some numbers are built from it. */
export type Handled<Key extends string> = Record<Key, string | null> & { departmentNo?: string | null };

interface HandlerOptions {
  /** "经办" by default. The rows are then "经办人" and "经办部门". */
  role?: string;
  /** The label of the first row, if it is not the role and "人". */
  userLabel?: string;
  /** The title of the sheet with the departments. */
  departmentTitle?: string;
  /** The first department of the handler is proposed, not the main one. */
  takesFirstDepartment?: boolean;
  /** Lets the user choose somebody else. Without it the handler is the signed-in user. */
  pickUser?(): Promise<{ userId: string | null; userName: string | null } | undefined>;
}

/** Who handles a document, and for which of their departments. */
export function handledBy<Key extends string>(keys: HandlerKeys<Key>, options: HandlerOptions = {}) {
  type Values = Handled<Key>;
  const { userId, userName, departmentId, departmentName } = keys;
  const { role = '经办', departmentTitle, pickUser } = options;
  const { userLabel = `${role}人` } = options;
  const departmentLabel = `${role}部门`;

  // The compiler can't follow keys that are variables.
  const inDepartment = (department?: IdentityUsersDepartmentResponseModel) =>
    ({
      [departmentId]: department?.id ?? null,
      [departmentName]: department?.displayName ?? null,
      departmentNo: department?.extraProperties?.Dept ?? null,
    }) as Values;
  const withUser = (user: ReturnType<typeof signedInUser>): Values => ({
    ...inDepartment(),
    [userId]: user.userId,
    [userName]: user.userName,
  });

  async function loadDepartments(id: string, signal?: AbortSignal) {
    if (!options.takesFirstDepartment) return getMasterOrgAndDepartment(id, signal);
    const departments = id ? await loadDepartmentsOfUser(id, signal) : [];
    return { departments, master: departments[0] };
  }

  async function mainDepartment(values: Values, signal: AbortSignal): Promise<Partial<Values>> {
    const id = values[userId];
    if (!id || values[departmentId] || values[departmentName]) return {};
    const { master } = await loadDepartments(id, signal);
    return inDepartment(master);
  }

  async function changeUser() {
    const user = await pickUser?.();
    if (!user) return undefined;
    const department = await busyHere(
      loadDepartments(user.userId ?? '').then(
        ({ master }) => inDepartment(master),
        error => {
          showError(error);
          return inDepartment(); // the old one belongs to the old handler
        },
      ),
    );
    return department && { ...withUser(user), ...department };
  }

  async function changeDepartment(values: Values) {
    const found = await busyHere(loadDepartments(values[userId] ?? ''));
    if (found?.departments.length === 0) return void notice.info(`暂无可选${departmentLabel}`);
    const current = { id: values[departmentId] };
    const chosen = found && (await showDepartment(found.departments, current, departmentTitle));
    return chosen && inDepartment(chosen);
  }

  const user = {
    label: userLabel,
    text: (values: Values) => values[userName] || (values[userId] ? '--' : null),
    must: `请选择${userLabel}`,
  };
  const userRow = pickUser
    ? ({ kind: 'picked', ...user, pick: changeUser } as const)
    : ({ kind: 'shown', ...user } as const);
  const departmentRow = {
    kind: 'picked',
    label: departmentLabel,
    text: (values: Values) => values[departmentName],
    pick: changeDepartment,
  } as const;

  return {
    /** For cards and detail pages. */
    shown: [
      [userLabel, userName],
      [departmentLabel, departmentName],
    ] as const,
    /** The rows of the form. Change them by spreading: `{ ...handler.departmentRow, must: '请选择经办部门' }`. */
    userRow,
    departmentRow,
    sends: [userId, userName, departmentId, departmentName],
    /** The signed-in user, without a department. Also use it in `stored` if the editor becomes the handler. */
    start: () => withUser(signedInUser()),
    /** For `defaults`: the main department of a handler who has none yet. */
    mainDepartment,
    /** Like `mainDepartment`, but only for a new document. */
    mainDepartmentIfNew: async (values: Values & { isNew: boolean }, signal: AbortSignal) =>
      values.isNew ? mainDepartment(values, signal) : {},
  };
}
