/** Who may send what: see sandbox/rights.test.ts. */
export default {
  everybody: ['Partners_businessToJoin', 'Partners_businessesToJoin', 'Partners_sendRequestToJoin'],
  EMPLOYEES: ['Partners_requestToJoinById', 'Partners_requestsToJoin', 'Partners_updateRequestToJoin'],
};
