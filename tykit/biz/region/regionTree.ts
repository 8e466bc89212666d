import { type ChildDivision, cityList, type Division, districtList, provinceList } from './tables';

export interface RegionNode {
  label: string;
  value: string;
  children?: RegionNode[];
}

type Below = (code: string) => RegionNode[];

/** Groups the nodes of a table by their parent's code. */
function nodesOf(table: readonly (Division & Partial<ChildDivision>)[], below: Below): Below {
  const groups = new Map<string, RegionNode[]>();
  for (const { code, name, parent_code = '' } of table) {
    const children = below(code);
    const group = groups.get(parent_code) ?? [];
    group.push({ label: name, value: code, ...(children.length > 0 && { children }) });
    groups.set(parent_code, group);
  }
  return (code) => groups.get(code) ?? [];
}

let tree: RegionNode[] | undefined;

/** Provinces with their cities and districts. */
export function regionTree(): RegionNode[] {
  tree ??= nodesOf(
    provinceList,
    nodesOf(
      cityList,
      nodesOf(districtList, () => []),
    ),
  )('');
  return tree;
}
