/*
 * Compares the current employee's role with exactly "owner"; without an employee, the answer is
 * false.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { isOwnerRole } from './permissionRoles.ts';

export const useIsWorkspaceOwner = () => isOwnerRole(useSelector(employeeSelectors.getCurrentEmployee)?.role);
