/** The first letter in upper case, the rest in lower case. */
export const upperCaseFirst = (text = '') => {
  const [first = '', ...rest] = text;
  return first.toLocaleUpperCase('vi') + rest.join('').toLocaleLowerCase('vi');
};

export const upperCaseFullFirst = (text = '') => text.split(' ').map(upperCaseFirst).join(' ');
