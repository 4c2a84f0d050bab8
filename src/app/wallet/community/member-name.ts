import type { Member } from '../../../api/community';

/** What a member is called; empty for one who has told no name. */
export const memberName = ({ userName, fullName, wxNickname }: Member): string =>
  userName || fullName || wxNickname || '';
