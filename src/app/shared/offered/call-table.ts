import { inject, type Type } from '@angular/core';
import type { Given, Path } from '../../../api';
import type { ApiResult } from '../../core/api-result';
import { SecurityService } from '../../core/session/security.service';

export interface TableCall<P extends Path = Path> {
  method: 'POST' | 'GET';
  path: P;
  /** The names of the fields that the arguments become, in order. One text may hold several, with blanks between. */
  fields: string[];
  /** Sent in place of the first argument. */
  companyId?: string;
}

export const post = <P extends Path>(path: P, ...fields: string[]): TableCall<P> => ({ method: 'POST', path, fields });
export const get = <P extends Path>(path: P, ...fields: string[]): TableCall<P> => ({ method: 'GET', path, fields });

type Methods<Table extends Record<string, TableCall>> = {
  [Name in keyof Table]: (...values: unknown[]) => Promise<ApiResult<Given<Table[Name]['path']>>>;
};

/** A service with a method for each call of the table: `class BrandService extends callTable({ … }) {}` */
export const callTable = <Table extends Record<string, TableCall>>(table: Table): Type<Methods<Table>> =>
  class {
    constructor() {
      const security = inject(SecurityService);
      for (const [name, { method, path, fields, companyId }] of Object.entries<TableCall>(table)) {
        const names = fields.flatMap((field) => field.split(' '));
        const send = (...values: unknown[]) => {
          const params = Object.fromEntries(names.map((name, index) => [name, values[index]]));
          if (companyId) params['companyId'] = companyId;
          return security.ask({ method, path, params: params as never });
        };
        Object.assign(this, { [name]: send });
      }
    }
  } as Type<Methods<Table>>;
