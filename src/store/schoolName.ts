/*
 * Falls back to `deptName` if `school_name` is empty or missing.
 */
import type { OrgInfo } from './types'

export const schoolNameIn = ({ school_name, deptName }: OrgInfo) => school_name || deptName
