interface InTree {
  id: string | null;
  parentId: string | null;
  code: string | null;
}

function byCode(one: InTree, other: InTree) {
  const [first, second] = [one.code ?? '', other.code ?? ''];
  return first < second ? -1 : first > second ? 1 : 0;
}

/** The departments whose parent the user can't see. All of them if there is no such department. */
export function topDepartments<Unit extends InTree>(all: readonly Unit[]): Unit[] {
  const ids = new Set(all.map(({ id }) => id));
  const top = all.filter(({ parentId }) => parentId === null || !ids.has(parentId));
  return (top.length ? top : [...all]).sort(byCode);
}

export const subDepartments = <Unit extends InTree>(all: readonly Unit[], { id }: InTree): Unit[] =>
  id === null ? [] : all.filter(({ parentId }) => parentId === id).sort(byCode);

/** `chosen` and everything below a department. A department that is chosen already is skipped with what is below it. */
export function withAllBelow<Unit extends InTree>(
  all: readonly Unit[],
  chosen: readonly Unit[],
  parent: Unit,
): readonly Unit[] {
  const found = new Set(chosen);
  function addBelow(department: Unit) {
    for (const child of subDepartments(all, department)) {
      if (child.id === null || found.has(child)) continue;
      found.add(child);
      addBelow(child);
    }
  }
  addBelow(parent);
  return [...found];
}

/**
 * A tap ticks or unticks a department with all below it. A parent is ticked when all its children are, and loses its
 * tick when none is.
 */
export function afterDepartmentTap<Unit extends InTree>(
  all: readonly Unit[],
  chosen: readonly Unit[],
  tapped: Unit,
): readonly Unit[] {
  const branch = withAllBelow(all, [tapped], tapped);
  const ticked = new Set(
    chosen.includes(tapped)
      ? chosen.filter(one => !branch.includes(one))
      : withAllBelow(all, [...chosen, tapped], tapped),
  );
  const parentOf = ({ parentId }: Unit) => all.find(({ id }) => id !== null && id === parentId);
  // Parents may form a circle.
  const passed = new Set([tapped]);
  for (let parent = parentOf(tapped); parent && !passed.has(parent); parent = parentOf(parent)) {
    passed.add(parent);
    const children = subDepartments(all, parent).filter(({ id }) => id !== null);
    if (!children.some(child => ticked.has(child))) ticked.delete(parent);
    else if (children.every(child => ticked.has(child))) ticked.add(parent);
  }
  return [...ticked];
}
